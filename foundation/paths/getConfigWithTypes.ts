const runtimeConfig = { publicRuntimeConfig: { QUICKSTART_SHORT_ID: '72T4U5xNzMj_' } }

export const getConfigWithTypes = () => runtimeConfig
