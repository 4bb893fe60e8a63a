import './completeManifest'
import './patientLoading'
import '../telemetry/watchUncaught'
// A phone runs each module when it is needed, and this one has to be there before the first overlay.
import '../../kit/overlays/keepContext'

import 'expo-router/entry'
