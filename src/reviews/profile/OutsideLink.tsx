import type { ReactNode } from 'react'

/** Opens a page of somebody else. What is no address of a page, whoever typed it, stays a text. */
export const OutsideLink = ({ to, children = to }: { to: string; children?: ReactNode }) =>
  /^https?:\/\//i.test(to) ? (
    <a className="text-herb underline [overflow-wrap:anywhere]" href={to} target="_blank" rel="noreferrer">
      {children}
    </a>
  ) : (
    <span>{children}</span>
  )
