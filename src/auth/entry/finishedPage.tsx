import { renderToStaticMarkup } from 'react-dom/server'
import { StaticRouter } from 'react-router'
import { TextsProvider } from '@/core/texts'
import { TooltipProvider } from '@/core/ui'
import Auth from '../Auth'
import { AuthProvider } from '../AuthProvider'

/** The sign-in page as text, which the build puts into the document: a phone shows it long before the application is there. */
export const finishedPage = () =>
  renderToStaticMarkup(
    <TextsProvider>
      <TooltipProvider>
        <StaticRouter location="/auth">
          <AuthProvider>
            <Auth />
          </AuthProvider>
        </StaticRouter>
      </TooltipProvider>
    </TextsProvider>,
  )
