package io.quillmere.device

import android.app.Activity
import android.content.Context
import android.content.pm.ActivityInfo
import android.os.Bundle
import expo.modules.core.interfaces.Package
import expo.modules.core.interfaces.ReactActivityLifecycleListener

private const val SMALLEST_TABLET_DP = 600

/** Holds phones upright before any of the app's own code runs. The manifest can't tell them from tablets. */
class PortraitPhonesPackage : Package {
  override fun createReactActivityLifecycleListeners(activityContext: Context): List<ReactActivityLifecycleListener> =
    listOf(object : ReactActivityLifecycleListener {
      override fun onCreate(activity: Activity, savedInstanceState: Bundle?) {
        if (activity.resources.configuration.smallestScreenWidthDp < SMALLEST_TABLET_DP) {
          activity.requestedOrientation = ActivityInfo.SCREEN_ORIENTATION_PORTRAIT
        }
      }
    })
}
