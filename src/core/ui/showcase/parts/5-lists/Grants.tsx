import { useState } from 'react'
import { Checkbox, Choices, Gist, Grant, Grants } from '../../..'

export const about =
  'Many switches that belong together: the Gist says in a few lines what they come to, each Grant in words how far it goes. Only one is open at a time.'

export function Rights() {
  const [granted, setGranted] = useState(true)
  const [open, setOpen] = useState(true)
  const [adds, setAdds] = useState(false)
  return (
    <div className="max-w-160">
      <Gist
        lines={[
          { name: 'Zmienia', value: adds ? <em>Grafik</em> : 'Nic' },
          { name: 'Nie widzi', value: 'Faktury, Wydatki i 10 innych', soft: true },
        ]}
      />
      <Grants>
        <Grant
          title="Grafik"
          says={granted && (adds ? 'Widzi i dodaje' : 'Widzi')}
          was={adds && 'było: widzi'}
          value={granted}
          onValueChange={setGranted}
          open={open}
          onOpenChange={setOpen}
        >
          <Choices title="Co robi">
            <Checkbox label="Dodaje" value={adds} onValueChange={setAdds} />
          </Choices>
        </Grant>
      </Grants>
    </div>
  )
}
