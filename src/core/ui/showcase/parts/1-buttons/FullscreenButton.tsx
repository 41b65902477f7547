/*
 * Shows the button as it comes, without any props.
 */
import { FullscreenButton } from '../../..'

export const about = 'The way in and out of the whole screen, for what stands alone on a wall or a counter.'

export const Both = () => <FullscreenButton />
