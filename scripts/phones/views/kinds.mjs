// What kind a view is, which only its name tells. The systems often have one of their own for the same thing.

/** Lays out others, and is a view for the system only where it has more to do (nativeViews.mjs). */
export const isBox = ({ view }) => view === 'RCTView'

export const isText = ({ view }) => view === 'RCTText'
/** The words in a text, which hold no others. */
export const isWords = ({ view }) => view === 'RCTRawText'
/** Words, and texts within a text: the system draws all of them as one. */
export const isInText = (each) => isWords(each) || each.view === 'RCTVirtualText'

export const isField = ({ view }) => /TextInput/.test(view)
/** One that takes several lines. */
export const isLongField = (each) =>
  isField(each) && Boolean(each.props.multiline || /Multiline/.test(each.view))

/** What it scrolls is its last child. */
export const isScroller = ({ view }) => view.endsWith('ScrollView')

/** Fills its frame with something else than a colour. */
export const isPicture = ({ view, props }) =>
  /Image|Gradient|SVG|WebView/.test(view) || props.experimental_backgroundImage?.length > 0
export const isExpoImage = ({ view }) => view.includes('ExpoImage')
export const isWebView = ({ view }) => view === 'RNCWebView'

/** A page whose tab isn't open is taken off the window. */
export const isClosedPage = ({ view, props }) => view === 'RNSScreen' && props.activityState === 0
export const isSafeArea = ({ view }) => view === 'RNCSafeAreaProvider'

/** Shows what it holds in the portals' host that it names, such as a sheet. */
export const isPortal = ({ view, props }) => view === 'PortalView' && Boolean(props.hostName)
export const isPortalHost = ({ view }) => view === 'PortalHostView'
/** Drawn in another place than it stands in React's tree: in a host, or over the whole window. */
export const isElsewhere = (each) => isPortal(each) || each.view === 'RCTModalHostView'
