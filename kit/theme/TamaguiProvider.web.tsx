export { TamaguiProvider } from 'tamagui'
