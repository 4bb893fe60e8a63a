package io.quillmere.device

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.OkHttpClientFactory
import com.facebook.react.modules.network.OkHttpClientProvider
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import java.util.concurrent.TimeUnit
import okhttp3.Interceptor
import okhttp3.OkHttpClient
import okhttp3.RequestBody
import okio.BufferedSink

/** Gives every request of the app a client that neither sends a change twice nor waits for ever on a dead line. */
class RequestsPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) {
        OkHttpClientProvider.setOkHttpClientFactory(OkHttpClientFactory { createClient() })
      }
    })
}

private fun createClient(): OkHttpClient =
  OkHttpClientProvider.createClientBuilder()
    // An address that doesn't answer gives way to the next one.
    .connectTimeout(10, TimeUnit.SECONDS)
    // So does a connection that has died in silence. The answer to a ping waits behind an upload, so it takes patience.
    .pingInterval(30, TimeUnit.SECONDS)
    .addInterceptor(sendOnce)
    .build()

/** By itself the client repeats a request whose answer is lost, though the service may have done what it asks. */
private val sendOnce = Interceptor { chain ->
  val request = chain.request()
  val body = request.body
  chain.proceed(
    if (body == null) request else request.newBuilder().method(request.method, OneShotBody(body)).build(),
  )
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun isOneShot() = true

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
}
