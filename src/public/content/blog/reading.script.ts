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

// the section in view is the last whose heading has passed the upper third, also after a jump
const headings = [...article.querySelectorAll('h2')]
const passed = new Set<Element>()
const watch = new IntersectionObserver(
  (changes) => {
    for (const { isIntersecting, target } of changes)
      if (isIntersecting) passed.add(target)
      else passed.delete(target)
    const current = headings.findLast((heading) => passed.has(heading))
    for (const link of links)
      if (current && decodeURIComponent(link.hash) === `#${current.id}`) link.setAttribute('aria-current', 'true')
      else link.removeAttribute('aria-current')
  },
  { rootMargin: '99999px 0px -70% 0px' },
)
for (const heading of headings) watch.observe(heading)
