export { EditChildScenarioScreen as default } from '../../../../../../editing/EditChildScenarioScreen'
