// in this order: the texts, the client, which first cleans the address, then all that may fail and has to be told of
import '@/core/app/olderBrowsers'
import '@/core/app/randomUUID'
import { firstTexts } from '@/core/texts/translations'
import '@/core/client/backendClient'
import { createRoot } from 'react-dom/client'
import App from '@/core/app/App'
import { initErrorMonitoring } from '@/core/monitoring'
import { initPickPhotoRestore } from '@/core/native'
import '@/core/ui/styles.css'

initErrorMonitoring()
initPickPhotoRestore()

void firstTexts.then(() => createRoot(document.getElementById('root')!).render(<App />))
