export { NewScenarioTemplateScreen as default } from '../../editing/NewScenarioTemplateScreen'
