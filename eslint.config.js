const expo = require('eslint-config-expo/flat')

module.exports = [
  ...expo,
  { ignores: ['dist/*', '.expo/*', '**/dist/*', 'foundation/graphql/operations.ts'] },
  { files: ['jest.setup.js', 'scripts/jest/*.js'], languageOptions: { globals: { jest: 'readonly' } } },
  // The type check knows what a module exports, in a fraction of the time.
  { rules: { 'import/namespace': 'off' } },
]
