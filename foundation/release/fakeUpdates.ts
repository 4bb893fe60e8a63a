/** For tests: what the updates' library stores on a phone, and which code it starts, after its Swift and Kotlin. */

type Headers = Record<string, string>

interface Update {
  id: string
  /** Later ones replace earlier ones. */
  number: number
}

interface StoredUpdate extends Update {
  /** Those of the request that brought it. */
  headers: Headers
  appVersion: string
}

const isSame = (one: Headers, other: Headers) =>
  JSON.stringify(Object.entries(one).sort()) === JSON.stringify(Object.entries(other).sort())

export function createFakeUpdates(buildHeaders: Headers) {
  const stored: StoredUpdate[] = []
  const phone = {
    /** What the update service offers in each channel. */
    offers: {} as Record<string, Update | undefined>,
    /** Whether the service keeps back the update that a phone already runs. */
    isServiceFrugal: false,
    /** The app as the shop brought it. */
    build: { id: 'build', number: 0, appVersion: '1.0.0' },
    /** Nothing where only the build itself could start, past all that is stored. */
    running: undefined as StoredUpdate | undefined,
    restarts: 0,
    start,
  }
  // Both outlive the app's end.
  let headers = buildHeaders
  const params: Record<string, string | null | undefined> = {}
  /** Read when the app's code starts, and not again. */
  let channel = ''

  /** The newest update that was brought by today's headers. */
  const findStartable = () =>
    stored
      .filter((update) => update.appVersion === phone.build.appVersion && isSame(update.headers, headers))
      .sort((one, other) => other.number - one.number)[0]

  const isWanted = (update: Update & { headers: Headers }, current?: StoredUpdate) =>
    !current ||
    (isSame(update.headers, headers) && (!isSame(current.headers, headers) || update.number > current.number))

  function store(update: StoredUpdate) {
    if (!stored.some(({ id }) => id === update.id)) stored.push(update)
  }

  function run(update?: StoredUpdate) {
    phone.running = update
    channel = headers['expo-channel-name']
  }

  function start() {
    const build = { ...phone.build, headers: buildHeaders }
    if (isWanted(build, findStartable())) store(build)
    run(findStartable())
  }

  const library = {
    isEnabled: true,
    createdAt: null,
    get updateId() {
      return phone.running?.id ?? null
    },
    get isEmergencyLaunch() {
      return !phone.running
    },
    get channel() {
      return channel
    },
    setUpdateRequestHeadersOverride(next: Headers | null) {
      const unknown = Object.keys(next ?? {}).find((name) => !(name in buildHeaders))
      if (unknown) throw new Error(`The build has no header ${unknown}`)
      headers = next ?? buildHeaders
    },
    async setExtraParamAsync(name: string, value?: string | null) {
      params[name] = value
    },
    async checkForUpdateAsync() {
      const offer = phone.offers[headers['expo-channel-name']]
      const isKeptBack = phone.isServiceFrugal && offer?.id === phone.running?.id
      return offer && !isKeptBack && isWanted({ ...offer, headers }, phone.running)
        ? { isAvailable: true, manifest: { id: offer.id, createdAt: '2027-01-01T00:00:00Z' } }
        : { isAvailable: false }
    },
    async fetchUpdateAsync() {
      store({ ...phone.offers[headers['expo-channel-name']]!, headers, appVersion: phone.build.appVersion })
      return { isNew: true }
    },
    async reloadAsync() {
      const next = findStartable()
      if (!phone.running || !next) throw new Error('There is nothing to restart with')
      run(next)
      phone.restarts += 1
    },
    addUpdatesStateChangeListener: () => ({ remove() {} }),
  }
  return { phone, library, params }
}
