// Expo Router's test tools put a mock in the place of Reanimated, for whatever a test imports after them.
module.exports = jest.requireActual('react-native-reanimated')
