import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { BrowserRouter } from 'react-router'
import { AuthProvider, RecoveryLinkGuard } from '@/auth'
import { OrganizationProvider } from '@/core/organisation'
import { TextsProvider } from '@/core/texts'
import { ConfirmHost, NotifyToaster, Toaster, TooltipProvider } from '@/core/ui'
import { Screens } from '../routes/Screens'
import { ErrorBoundary } from './ErrorBoundary'
import { LOYALTY_AUTH_CALLBACK_PATH, LoyaltyAuthCallbackBounce } from './LoyaltyAuthCallbackBounce'
import { SalesChatWidgetLoader } from './SalesChat'

const queryClient = new QueryClient()
const isHandingOver = window.location.pathname === LOYALTY_AUTH_CALLBACK_PATH

/** The whole application; every provider gives its children at once and says by itself while it loads. */
export default function App() {
  if (isHandingOver) return <LoyaltyAuthCallbackBounce />
  return (
    <TextsProvider>
      <ErrorBoundary>
        <QueryClientProvider client={queryClient}>
          <TooltipProvider>
            <Toaster />
            <NotifyToaster />
            <ConfirmHost />
            <BrowserRouter>
              <RecoveryLinkGuard />
              <AuthProvider>
                <OrganizationProvider>
                  <Screens />
                  <SalesChatWidgetLoader />
                </OrganizationProvider>
              </AuthProvider>
            </BrowserRouter>
          </TooltipProvider>
        </QueryClientProvider>
      </ErrorBoundary>
    </TextsProvider>
  )
}
