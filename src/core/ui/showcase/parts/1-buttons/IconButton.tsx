/*
 * Shows the icon button in its variants and disabled. With no text inside, the required words
 * stand in `label`, which names the action and not the picture.
 */
import { Bell, Search, Trash } from 'lucide-react'
import { IconButton } from '../../..'

export const about = 'A button that is only an icon. Its label is read aloud and shown when the pointer rests on it.'

export const States = () => (
  <div className="show__row">
    <IconButton icon={Search} label="Szukaj wszędzie" />
    <IconButton icon={Bell} label="Powiadomienia" variant="quiet" />
    <IconButton icon={Trash} label="Usuń pozycję" variant="danger" />
    <IconButton icon={Search} label="Szukaj wszędzie" disabled />
  </div>
)
