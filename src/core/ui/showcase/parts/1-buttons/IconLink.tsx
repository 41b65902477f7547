/*
 * One example: the arrow that leads back to the root route.
 */
import { ArrowLeft } from 'lucide-react'
import { IconLink } from '../../..'

export const about = 'A link that is only an icon; its label is read aloud and shown, as that of IconButton.'

export const Back = () => <IconLink icon={ArrowLeft} label="Wróć do modułów" to="/" />
