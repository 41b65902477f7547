/*
 * Writes its children as a bullet list, each keyed by its position.
 */
import type { ReactNode } from 'react'

export const Ticks = ({ children }: { children: readonly ReactNode[] }) => (
  <ul className="s-ticks">
    {children.map((text, index) => (
      <li key={index}>{text}</li>
    ))}
  </ul>
)
