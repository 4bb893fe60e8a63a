export { HomeScreenWebview as default } from '../play-host/HomeScreenWebview'
