import type { ReactNode } from 'react'
import { Card } from '@/core/ui'

/** A guests' screen that does not know yet what to show. */
export const SetUp = ({ title, text, children }: { title: string; text: string; children?: ReactNode }) => (
  <main className="grid min-h-dvh place-items-center p-4">
    <Card className="grid w-full max-w-md gap-5">
      <div className="grid gap-2">
        <h1>{title}</h1>
        <p>{text}</p>
      </div>
      {children}
    </Card>
  </main>
)
