/*
 * Tells the visitor that the address leads nowhere, names the path and offers two ways out: one
 * step back in the history, or the product's website. It also leaves a warning in the console.
 */
import { ArrowLeft, MapPinOff } from 'lucide-react'
import { useEffect } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { PRODUCT_WEB_ORIGIN } from '@/core/client/productSettings'
import { Button, ButtonLink } from '@/core/ui'

/** Shown at every address that no room offers. */
export function NotFound() {
  // Only the path: a query string or fragment is neither shown nor logged.
  const { pathname } = useLocation()
  const navigate = useNavigate()
  // Runs after rendering and again only when the path changes, so a mere redraw does not repeat
  // the warning. The arrow returns what `console.warn` returns, undefined, so React gets no
  // cleanup function.
  useEffect(() => console.warn('[Navigation] 404: user accessed non-existent route:', pathname), [pathname])
  return (
    <main className="grid min-h-dvh content-center justify-items-center gap-6 bg-sheet p-6 text-center">
      <MapPinOff aria-hidden className="size-8 text-soft" />
      <div className="grid gap-2">
        <h1 className="text-4xl">404</h1>
        <p className="text-xl">Strona nie została znaleziona</p>
        <p className="max-w-md text-soft">
          Przepraszamy, ale strona, której szukasz, nie istnieje lub została przeniesiona.
        </p>
      </div>
      <div className="flex flex-wrap justify-center gap-2">
        <Button icon={ArrowLeft} onClick={() => void navigate(-1)}>
          Wróć
        </Button>
        <ButtonLink variant="primary" href={PRODUCT_WEB_ORIGIN}>
          Strona główna
        </ButtonLink>
      </div>
      <p className="max-w-full text-sm text-soft">
        Próbowano uzyskać dostęp do: <code className="break-all">{pathname}</code>
      </p>
    </main>
  )
}
