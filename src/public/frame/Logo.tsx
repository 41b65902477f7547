/**
 * The drawn pieces are hidden from screen readers, which get the whole name.
 */
export const Logo = () => (
  <span className="s-logo">
    <span className="k-sr">Kelmora</span>
    <span aria-hidden>
      Kelm
      <i />
      ra
    </span>
  </span>
)
