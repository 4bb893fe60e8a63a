const store = require('@react-native-async-storage/async-storage/jest/async-storage-mock')

/** The page that is opened meanwhile has been drawn by then. Turns take no time, so no test has to wait. */
const TURNS = 50

/** For tests: as a phone's store it does at once what it is asked for, in that order, and answers later. */
for (const [name, work] of Object.entries(store)) {
  const answer = jest.isMockFunction(work) && work.getMockImplementation()
  if (!answer || name === 'useAsyncStorage') continue
  work.mockImplementation(async (...request) => {
    const result = await answer(...request)
    for (let turn = 0; turn < TURNS; turn++) await undefined
    return result
  })
}

module.exports = store
