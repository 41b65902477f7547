// how far one has read, and which section is in view

const bar = document.querySelector<HTMLElement>('.s-read')!
const article = document.querySelector<HTMLElement>('.s-prose')!
const links = [...document.querySelectorAll<HTMLAnchorElement>('.s-contents a')]

const showProgress = () => {
  const top = article.getBoundingClientRect().top + scrollY
  const start = top - 0.2 * innerHeight
  const end = top + article.scrollHeight - innerHeight
  // an article that fits into the window is read as soon as it is seen
  const read = end > start ? (scrollY - start) / (end - start) : 1
  bar.style.width = `${Math.min(100, Math.max(0, 100 * read))}%`
}
addEventListener('scroll', showProgress, { passive: true })
showProgress()

const watch = new IntersectionObserver(
  (seen) => {
    const last = seen.findLast(({ isIntersecting }) => isIntersecting)
    if (!last) return
    for (const link of links)
      if (decodeURIComponent(link.hash) === `#${last.target.id}`) link.setAttribute('aria-current', 'true')
      else link.removeAttribute('aria-current')
  },
  { rootMargin: '-20% 0px -70% 0px' },
)
for (const heading of article.querySelectorAll('h2')) watch.observe(heading)
