import { Check, TriangleAlert, X } from 'lucide-react'

/** How what is said of somebody's upselling looks; the sign says the same as the colour. */
export const LEVELS = {
  met: { Icon: Check, colour: 'text-herb', tone: undefined },
  near: { Icon: TriangleAlert, colour: 'text-amber', tone: 'wait' },
  below: { Icon: X, colour: 'text-red', tone: 'wrong' },
} as const
