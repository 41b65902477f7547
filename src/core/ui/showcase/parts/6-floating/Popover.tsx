import { Info } from 'lucide-react'
import {
  Button,
  IconButton,
  Popover,
  PopoverContent,
  PopoverTrigger,
  Tooltip,
  TooltipContent,
  TooltipTrigger,
} from '../../..'

export const about =
  'A popover holds something small to read or set. A tooltip only adds to a name: nobody on a touch screen sees it.'

export const Both = () => (
  <div className="show__row">
    <Popover>
      <PopoverTrigger>
        <Button>Skąd ta kwota?</Button>
      </PopoverTrigger>
      <PopoverContent>Suma paragonów od 6:00, bez napiwków.</PopoverContent>
    </Popover>
    <Tooltip>
      <TooltipTrigger>
        <IconButton icon={Info} label="O raporcie" title={undefined} />
      </TooltipTrigger>
      <TooltipContent>Raport zamyka się o 3:00</TooltipContent>
    </Tooltip>
  </div>
)
