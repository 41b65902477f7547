interface LinksProps {
  links: readonly { href: string; label: string; description: string }[]
}

/** Pages to go on to, each with what one finds there. */
export const Links = ({ links }: LinksProps) => (
  <ul className="s-links">
    {links.map(({ href, label, description }) => (
      <li key={href}>
        <a href={href}>
          <b>{label}</b>
          {description}
        </a>
      </li>
    ))}
  </ul>
)
