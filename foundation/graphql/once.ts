/**
 * Variables of a mutation that must not be carried out twice: when its answer is lost it fails instead of
 * being sent again. The mark is no variable of the operation and stays on the device.
 */
export const once = <Variables extends object>(variables: Variables): Variables => ({
  ...variables,
  skipRetryLink: true,
})
