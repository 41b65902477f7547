/*
 * Renders an empty, decorative element that carries its kind as data, and requests the stylesheet
 * for it.
 */
import type { CSSProperties } from 'react'
import { PageStyles } from './files'

export const Pizza = ({ kind, style }: { kind: 'margherita' | 'ham' | 'salami'; style?: CSSProperties }) => (
  <>
    <PageStyles file="frame/pizza.css" />
    <i className="s-pizza" data-kind={kind} style={style} aria-hidden />
  </>
)
