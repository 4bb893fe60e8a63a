interface FlagOptions {
  /** The flag reads as absent where this says no. */
  shouldRunExperiment?: () => boolean
}

const flags = {
  getFlagVariation: (_name: string, _options?: FlagOptions): string | null => null,
  flagVariations: new Map<string, string>() as ReadonlyMap<string, string>,
}

export const useFlag = (_skip = false) => flags
