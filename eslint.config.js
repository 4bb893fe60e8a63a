const expo = require('eslint-config-expo/flat')

const capabilities = [
  'discovery',
  'play-host',
  'content',
  'editing',
  'story-cards',
  'images',
  'story-settings',
  'community',
  'account',
  'valorn/client',
]

module.exports = [
  ...expo,
  { ignores: ['dist/*', '.expo/*', '**/dist/*', 'foundation/graphql/operations.ts'] },
  { files: ['jest.setup.js'], languageOptions: { globals: { jest: 'readonly' } } },
  {
    rules: {
      'import/no-cycle': 'error',
      'import/no-restricted-paths': [
        'error',
        {
          zones: [
            {
              target: './kit',
              from: ['./foundation', './routes', ...capabilities.map((name) => `./${name}`)],
            },
            {
              target: ['./valorn/engine', './valorn/generation'],
              from: ['./kit', './foundation', './valorn/client', './routes', './service'],
            },
            {
              target: ['./kit', './foundation', './routes', ...capabilities.map((name) => `./${name}`)],
              from: ['./service', './e2e'],
            },
          ],
        },
      ],
    },
  },
]
