import { reportUncaught } from './reportUncaught'

// Without an error, it is a notice of the browser's own.
window.addEventListener('error', ({ error }) => error && reportUncaught(error))
window.addEventListener('unhandledrejection', ({ reason }) => reportUncaught(reason))
