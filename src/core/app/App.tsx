/*
 * Prepares what the application needs when the module loads, then draws the tree of providers
 * around the screens. One query client is created here, wired to its listeners and given to the
 * whole tree. The address is looked at once: if it is the sign-in callback, only the handover page
 * is drawn and none of the providers mount. Otherwise the screens sit innermost, inside routing,
 * sign-in and organisation.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { Suspense } from 'react'
import { BrowserRouter } from 'react-router'
import '@/core/ui/forms/beforeRouter'
import { AuthProvider, RecoveryLinkGuard } from '@/auth'
import { CookieConsent } from '@/core/consent'
import { ScrollToTop } from '@/core/layout'
import { isNativeShell, NativeRoutePersistence } from '@/core/native'
import { repeatLostReads } from '@/core/network/repeatLostReads'
import { OrganizationProvider, takeCompanyOfLink } from '@/core/organisation'
import { quietPart } from '@/core/quietPart'
import { TextsProvider } from '@/core/texts'
import { NotifyToaster, Toaster, TooltipProvider } from '@/core/ui'
import { NativeUpdateProvider, noteSaved, ServiceWorkerUpdateProvider, UpdateBanner } from '@/core/updates'
import { Screens } from '../routes/Screens'
import { ErrorBoundary } from './ErrorBoundary'
import { LOYALTY_AUTH_CALLBACK_PATH, LoyaltyAuthCallbackBounce } from './LoyaltyAuthCallbackBounce'

// dialogs come after the first screen: nobody is asked anything before
const ConfirmHost = quietPart(() =>
  import('../ui/floating/confirm').then((module) => ({ default: module.ConfirmHost })),
)
/**
 * Fetched apart from the main bundle, and rendered below only inside the native shell.
 */
const NativeUpdateDialog = quietPart(() =>
  import('../updates/NativeUpdateDialog').then((module) => ({ default: module.NativeUpdateDialog })),
)

const queryClient = new QueryClient({
  // a change that cannot be sent fails at once; it does not wait unseen and happen later
  defaultOptions: { mutations: { networkMode: 'always' } },
})
// Listens at the cache, so that a mutation made anywhere with this client is noted without its own
// code doing anything.
queryClient.getMutationCache().subscribe((event) => {
  // The cache also reports added, removed and still pending mutations; only the step to success
  // counts as saved.
  if (event.type === 'updated' && event.action.type === 'success') noteSaved()
})
// This and the next call run on import, before React renders anything, and so also when the page
// only hands a sign-in over.
repeatLostReads(queryClient)
takeCompanyOfLink()
/**
 * Read once at load; later navigation inside the application does not change it.
 */
const isHandingOver = window.location.pathname === LOYALTY_AUTH_CALLBACK_PATH

/** The whole application; every provider gives its children at once and says by itself while it loads. */
export default function App() {
  // Stands outside the providers and the error boundary, so the handover page cannot rely on
  // texts, queries or the router.
  if (isHandingOver) return <LoyaltyAuthCallbackBounce />
  // The order matters: a component can only use providers above it. The error boundary catches
  // failures of what is inside it, not of `TextsProvider` around it.
  return (
    <TextsProvider>
      <ErrorBoundary>
        <QueryClientProvider client={queryClient}>
          <TooltipProvider>
            <Toaster />
            <NotifyToaster />
            <Suspense>
              <ConfirmHost />
            </Suspense>
            <BrowserRouter>
              <ServiceWorkerUpdateProvider>
                <NativeUpdateProvider>
                  <ScrollToTop />
                  <RecoveryLinkGuard />
                  <AuthProvider>
                    <OrganizationProvider>
                      <Screens />
                      <CookieConsent />
                      <UpdateBanner />
                      <Suspense>{isNativeShell() && <NativeUpdateDialog />}</Suspense>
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
