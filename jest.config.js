const preset = require('jest-expo/jest-preset')

const [, ownBabel] = Object.entries(preset.transform).find(([files]) => files.includes('[jt]sx'))
const importAsRequire = require.resolve('./scripts/jest/importAsRequire')

const esmPackages =
  'node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|react-navigation|@react-navigation|tamagui|@tamagui|@shopify|standard-navigation|@apollo|rxjs|firebase|@firebase|@invertase|pure-rand|nanoevents|jsondiffpatch|quickjs-emscripten-core|@jitl))'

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
            plugins: [importAsRequire],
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
        '<rootDir>/valorn/engine/',
        '<rootDir>/valorn/generation/',
        '<rootDir>/service/',
        '<rootDir>/scripts/',
        '<rootDir>/e2e/',
      ],
      transform: {
        '@jitl.*\\.mjs$': '<rootDir>/scripts/jest/largeModule.js',
        '\\.mjs$': ['babel-jest', { caller: { name: 'metro', bundler: 'metro', platform: 'ios' } }],
        ...preset.transform,
        '\\.[jt]sx?$': [ownBabel[0], { ...ownBabel[1], plugins: [importAsRequire] }],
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
