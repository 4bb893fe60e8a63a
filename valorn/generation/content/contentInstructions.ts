/** Instructions the world editor starts from, by what is to be written. */
export const generateContentInstructions = {
  generatePerks: '',
  generateLocations: '',
  generateNPCs: '',
  generateClasses: '',
  generateSkills: '',
}
