import type { ReactNode } from 'react'
import { ifSetMarks, setting, type SiteSetting } from './settings'

/**
 * A sentence that needs settings of the deployment: left out, or said otherwise, where one of `names` or each of `anyOf`
 * is missing.
 */
export function IfSet({
  names = [],
  anyOf,
  children,
  otherwise,
}: {
  names?: SiteSetting | readonly SiteSetting[]
  anyOf?: readonly SiteSetting[]
  children: ReactNode
  otherwise?: ReactNode
}) {
  const marks = ifSetMarks([names].flat(), anyOf)
  return (
    <>
      {marks.start}
      {children}
      {otherwise !== undefined && marks.otherwise}
      {otherwise}
      {marks.end}
    </>
  )
}

export const Setting = ({ name }: { name: SiteSetting }) => setting(name)
