const preset = require('jest-expo/jest-preset')

const esmPackages =
  'node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|react-navigation|@react-navigation|tamagui|@tamagui|@shopify|standard-navigation|@apollo|rxjs|firebase|@firebase|@invertase))'

module.exports = {
  // Long enough for a busy machine.
  testTimeout: 60_000,
  projects: [
    {
      displayName: 'engine',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{valorn/engine,valorn/generation,service,scripts}/**/*.test.ts'],
      transform: {
        '@jitl.*\\.mjs$': '<rootDir>/scripts/jest/largeModule.js',
        '\\.[jt]sx?$|\\.mjs$': [
          'babel-jest',
          {
            caller: { name: 'metro', platform: 'ios', isServer: true },
            plugins: [require.resolve('./scripts/jest/importAsRequire')],
          },
        ],
      },
      transformIgnorePatterns: [
        'node_modules/(?!(pure-rand|nanoevents|jsondiffpatch|quickjs-emscripten-core|@jitl|graphql-yoga))',
      ],
    },
    {
      ...preset,
      displayName: 'client',
      testMatch: ['<rootDir>/**/*.test.{ts,tsx}'],
      testPathIgnorePatterns: [
        '/node_modules/',
        '/valorn/engine/',
        '/valorn/generation/',
        '/service/',
        '/scripts/',
        '/e2e/',
      ],
      transform: {
        '\\.mjs$': ['babel-jest', { caller: { name: 'metro', bundler: 'metro', platform: 'ios' } }],
        ...preset.transform,
      },
      transformIgnorePatterns: [esmPackages],
      moduleNameMapper: {
        ...preset.moduleNameMapper,
        '^react-native-reanimated/mock$': '<rootDir>/scripts/jest/animations.js',
      },
      setupFilesAfterEnv: [...(preset.setupFilesAfterEnv ?? []), '<rootDir>/jest.setup.js'],
    },
  ],
}
