import { Gift, UtensilsCrossed } from 'lucide-react'
import { guestApp } from './guestApp'

/** Leads between the app's parts, once there is more than one. */
export const AppBar = () =>
  guestApp && guestApp.program ? (
    <nav className="g-parts" aria-label="Aplikacja">
      <b aria-current="page">
        <UtensilsCrossed aria-hidden /> Menu
      </b>
      <a href={`/loyalty/${guestApp.program}`}>
        <Gift aria-hidden /> Karta gościa
      </a>
    </nav>
  ) : null
