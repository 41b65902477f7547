/*
 * Shows a small title above the name of what is edited, and extras below.
 */
import type { ReactNode } from 'react'

export const PanelHeading = ({ title, name, children }: { title: string; name: string; children?: ReactNode }) => (
  <header className="mb-3">
    <p className="text-sm text-soft">{title}</p>
    <h3 className="wrap-anywhere">{name}</h3>
    {children}
  </header>
)
