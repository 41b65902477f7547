import { render } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { expect, it, vi } from 'vitest'
import { PageLink } from './PageLink'

vi.mock('./rooms', async () => {
  const { offers } = await vi.importActual<typeof import('./site')>('./site')
  return { isOffered: offers(['/faq', '/blog/:slug']) }
})
vi.mock('./site', async (original) => {
  const { offers } = await original<typeof import('./site')>()
  return { isOnSite: offers(['/blog/:slug']) }
})

it('links to what the rooms offer, and to nothing else', () => {
  const { container } = render(
    <MemoryRouter>
      <PageLink to="/faq?from=mail">FAQ</PageLink>
      <PageLink to="/blog/pizza#ciasto">Ciasto</PageLink>
      <PageLink to="/regulamin">Zasady</PageLink>
      <PageLink to="/regulamin" inText>
        Regulamin
      </PageLink>
    </MemoryRouter>,
  )
  expect(container.textContent).toBe('FAQCiastoRegulamin')
  expect([...container.querySelectorAll('a')].map(({ text }) => text)).toEqual(['FAQ', 'Ciasto'])
})
