// What the Android project needs beyond Expo's template. `npm test "phone projects"` looks whether it is there.
const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withGradleProperties,
  withMainActivity,
} = require('expo/config-plugins')

/** Whatever else changes starts the activity anew, which then gets no answer from the picture picker. */
const KEPT_CHANGES = ['fontScale', 'density', 'locale', 'layoutDirection']

const keepActivity = (config) =>
  withAndroidManifest(config, (config) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(config.modResults)
    const changes = new Set([...activity['android:configChanges'].split('|'), ...KEPT_CHANGES])
    activity['android:configChanges'] = [...changes].join('|')
    return config
  })

/** Android 15 breaks lines by their ink, React Native measures them without: the last word would fall out of its box. */
const breakLinesAsMeasured = (config) =>
  withAndroidStyles(config, (config) => {
    const parent = AndroidConfig.Styles.getAppThemeGroup()
    const item = { add: true, parent, name: 'android:useBoundsForWidth', value: 'false', targetApi: '35' }
    config.modResults = AndroidConfig.Styles.assignStylesValue(config.modResults, item)
    return config
  })

/** With the delay a link or message that is pressed while the app comes back to life gets lost. */
const startAtOnce = (config) =>
  withGradleProperties(config, (config) => {
    const key = 'EX_UPDATES_ANDROID_DELAY_LOAD_APP'
    const others = config.modResults.filter((line) => line.type !== 'property' || line.key !== key)
    config.modResults = [...others, { type: 'property', key, value: 'false' }]
    return config
  })

const CREATION = '    super.onCreate(null)\n  }\n'

const FRESH_START = `\
    // The system keeps the link or message that the app was once started by, and hands it over at every return.
    val isReturn = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isReturn) {
      setIntent(Intent(Intent.ACTION_MAIN))
    }
`

const NEW_INTENT = `
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`

function followLinksOnce(activity) {
  if (activity.includes(NEW_INTENT)) return activity
  if (!activity.includes(CREATION)) throw new Error('MainActivity.kt is not the one that the app knows.')
  return activity
    .replace('import android.os.Build\n', 'import android.content.Intent\nimport android.os.Build\n')
    .replace(CREATION, FRESH_START + CREATION + NEW_INTENT)
}

const followNewestLink = (config) =>
  withMainActivity(config, (config) => {
    config.modResults.contents = followLinksOnce(config.modResults.contents)
    return config
  })

module.exports = (config) => followNewestLink(startAtOnce(breakLinesAsMeasured(keepActivity(config))))
