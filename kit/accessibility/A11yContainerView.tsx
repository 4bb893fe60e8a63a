import { memo } from 'react'
import { View, type ViewProps } from 'react-native'

/** What assistive technology may take a region for, numbered as Apple's UIKit does. */
export enum A11yContainerTypes {
  None,
  DataTable,
  List,
  Landmark,
  SemanticGroup,
}

interface A11yContainerProps extends ViewProps {
  /** "SemanticGroup" unless given; Android and the browser draw every type as a plain view. */
  type?: keyof typeof A11yContainerTypes
}

/** Marks a region, such as a bar or a page, as one unit for assistive technology. */
export const A11yContainerView = memo(function A11yContainerView({ type, ...view }: A11yContainerProps) {
  return <View {...view} />
})
