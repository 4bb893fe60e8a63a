import './patientLoading'

import 'expo-router/entry'
