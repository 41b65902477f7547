import type { SyntheticEvent } from 'react'

/** A picture that cannot be had, such as without a network, leaves no broken frame: `<img onError={leaveOut} />`. */
export const leaveOut = ({ currentTarget }: SyntheticEvent<HTMLImageElement>) => void (currentTarget.hidden = true)
