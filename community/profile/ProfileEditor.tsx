import { createContext, use, useState, type ReactNode } from 'react'

import { useEvent } from '../../kit'
import { ProfileEditModal } from './ProfileEditModal'

const OpenEditor = createContext(() => {})

/** Opens the form in which people edit their own profile. */
export const useOpenEditor = () => use(OpenEditor)

/** Has that form beside the page, whose header is built anew when a tablet is turned. */
export function ProfileEditor({ isOwn, children }: { isOwn: boolean; children: ReactNode }) {
  const [isOpen, setOpen] = useState(false)
  const open = useEvent(() => setOpen(true))
  return (
    <OpenEditor value={open}>
      {children}
      {isOwn && <ProfileEditModal open={isOpen} setOpen={setOpen} />}
    </OpenEditor>
  )
}
