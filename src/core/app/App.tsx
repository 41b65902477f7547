import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { BrowserRouter } from 'react-router'
import { AuthProvider, RecoveryLinkGuard } from '@/auth'
import { NativeRoutePersistence } from '@/core/native'
import { OrganizationProvider } from '@/core/organisation'
import { TextsProvider } from '@/core/texts'
import { ConfirmHost, NotifyToaster, Toaster, TooltipProvider } from '@/core/ui'
import { NativeUpdateDialog, NativeUpdateProvider, ServiceWorkerUpdateProvider, UpdateBanner } from '@/core/updates'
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
              <ServiceWorkerUpdateProvider>
                <NativeUpdateProvider>
                  <RecoveryLinkGuard />
                  <AuthProvider>
                    <OrganizationProvider>
                      <Screens />
                      <UpdateBanner />
                      <NativeUpdateDialog />
                      <SalesChatWidgetLoader />
                    </OrganizationProvider>
                  </AuthProvider>
                  {/* last: it has the final say on where the application starts */}
                  <NativeRoutePersistence />
                </NativeUpdateProvider>
              </ServiceWorkerUpdateProvider>
            </BrowserRouter>
          </TooltipProvider>
        </QueryClientProvider>
      </ErrorBoundary>
    </TextsProvider>
  )
}
