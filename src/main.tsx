// in this order: the texts, the client, which first cleans the address, then all that may fail and has to be told of
import '@/core/app/olderBrowsers'
import '@/core/app/randomUUID'
import { firstTexts } from '@/core/texts/translations'
import '@/core/client/backendClient'
import { createRoot } from 'react-dom/client'
import App from '@/core/app/App'
import { isDrawnEarly, takeOver } from '@/core/earlyPage'
import { initErrorMonitoring } from '@/core/monitoring'
import { initPickPhotoRestore } from '@/core/native'
import { firstFiles } from '@/core/routes/Screens'
import '@/core/ui/styles.css'

initErrorMonitoring()
initPickPhotoRestore()

const place = document.getElementById('root')!
const draw = () => createRoot(place).render(<App />)

void firstTexts.then(() => (isDrawnEarly(place) ? firstFiles.then(() => takeOver(place, draw)) : draw()))
