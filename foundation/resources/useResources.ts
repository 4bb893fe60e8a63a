/** The user's balances; not a number until the service has answered. */
export const useResources = () => ({
  credits: NaN,
  scales: NaN,
  getResourceBalance: (name: string) => (name === 'credits' || name === 'scales' ? NaN : 0),
  refetch: () => {},
})
