// What the iOS project needs beyond Expo's template. `npm test "phone projects"` looks whether it is there.
const { withAppDelegate } = require('expo/config-plugins')

const START = '    let delegate = ReactNativeDelegate()\n'

const PATIENCE = `\
    // By itself the system gives up after 60 s of silence, and the AI may take six minutes. The app keeps its own limits.
    // Asked for on a thread of its own.
    ExpoFetchCustomExtension.setCustomURLSessionConfigurationProvider { @Sendable in
      let configuration = URLSessionConfiguration.default
      configuration.timeoutIntervalForRequest = 400
      return configuration
    }

`

function waitForAnswers(appDelegate) {
  if (appDelegate.includes(PATIENCE)) return appDelegate
  if (!appDelegate.includes(START)) throw new Error('AppDelegate.swift is not the one that the app knows.')
  return appDelegate.replace(START, PATIENCE + START)
}

module.exports = (config) =>
  withAppDelegate(config, (config) => {
    config.modResults.contents = waitForAnswers(config.modResults.contents)
    return config
  })
