import { type ComponentProps, type CSSProperties, type ReactNode, use, createContext } from 'react'
import { leaveOut } from '../files/leaveOut'
import './floor.css'

const Zoom = createContext(1)

/** A room from above, drawn to scale. Tables stand on it; on a phone, in a `k-hall`, they line up instead. */
export function Floor({
  width,
  height,
  zoom = 1,
  image,
  grid = false,
  label,
  children,
}: {
  width: number
  height: number
  zoom?: number
  /** A drawing of the room under the tables. */
  image?: string | null
  /** Dots every 20 px. */
  grid?: boolean
  /** The room's name, for those who do not see it. */
  label?: string
  children?: ReactNode
}) {
  const size = { '--wide': width, '--high': height, '--zoom': zoom } as CSSProperties
  return (
    <section aria-label={label} className="k-floor" data-grid={grid ? '' : undefined} style={size}>
      {image && <img alt="" src={image} onError={leaveOut} />}
      <Zoom value={zoom}>{children}</Zoom>
    </section>
  )
}

export type SpotProps = {
  /** Its top-left corner and size, before it is turned. */
  x: number
  y: number
  width: number
  height: number
  turn?: number
  shape?: 'rectangle' | 'square' | 'circle' | 'oval'
  seats: number
  number: string
  /** After the number: how far the order is. */
  icon?: ReactNode
  /** Below the number: seats, a sum, a time. */
  detail?: ReactNode
  status?: 'free' | 'occupied' | 'reserved' | 'dirty' | 'blocked'
  /** `wait`: somebody has to go there; `seen`: somebody knows; `wrong`: this cannot be right. */
  tone?: 'wait' | 'seen' | 'wrong'
  active?: boolean
  /** In words what the colours say. `quiet` ones stand there only where there is room. */
  state?: ReactNode
  stateTone?: 'wait' | 'quiet'
  label: string
} & Omit<ComponentProps<'button'>, 'className' | 'style' | 'type' | 'aria-label'>

/** A table with its chairs. */
export function Spot({
  x,
  y,
  width,
  height,
  turn = 0,
  shape = 'rectangle',
  seats,
  number,
  icon,
  detail,
  status,
  tone,
  active,
  state,
  stateTone,
  label,
  ...rest
}: SpotProps) {
  const zoom = use(Zoom)
  const place = {
    '--x': x,
    '--y': y,
    '--w': width,
    '--h': height,
    '--turn': `${turn}deg`,
    '--up': Math.ceil(seats / 2),
    '--low': Math.max(1, Math.floor(seats / 2)),
    fontSize: `${Math.max(16, Math.round(20 * Math.min(zoom, 1.4)))}px`,
  } as CSSProperties
  return (
    <button
      aria-pressed={active}
      {...rest}
      type="button"
      className="k-spot"
      style={place}
      title={label}
      data-status={status}
      data-tone={tone}
      data-active={active ? '' : undefined}
      data-round={shape === 'circle' || shape === 'oval' ? '' : undefined}
      data-single={seats === 1 ? '' : undefined}
    >
      <i />
      <b>
        <small className="k-sr">{label}</small>
        <span aria-hidden>{number}</span>
        {icon}
      </b>
      {detail && <span>{detail}</span>}
      {state && (
        <em data-tone={stateTone === 'wait' ? 'wait' : undefined} data-quiet={stateTone === 'quiet' ? '' : undefined}>
          {state}
        </em>
      )}
    </button>
  )
}
