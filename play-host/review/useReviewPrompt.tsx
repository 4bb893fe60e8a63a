/*
 * Keeps the state of the three review modals and starts the first of them. The modals are siblings
 * that receive each other's setters, so an answer in one can open another.
 */
import { useRef, useState } from 'react'

import { CouldBeBetterModal } from './CouldBeBetterModal'
import { LovingItModal } from './LovingItModal'
import { ReviewUsModal } from './ReviewUsModal'
import { useUpdateUser } from './useUpdateUser'

/** The steps of the review prompt for a screen to show, and the function that starts them: once in its life. */
export function useReviewPrompt() {
  const { updateUser } = useUpdateUser()
  const hasPrompted = useRef(false)
  const [isOpen, setIsOpen] = useState(false)
  const [isCouldBeBetterOpen, setIsCouldBeBetterOpen] = useState(false)
  const [isLovingItOpen, setIsLovingItOpen] = useState(false)

  function promptReview() {
    // A ref changes at once, so a second call before the next render is stopped too.
    if (hasPrompted.current) return
    hasPrompted.current = true
    setIsOpen(true)
    // Stored when the question opens, so somebody who closes it without answering counts as
    // prompted.
    void updateUser({ variables: { input: { promptedToReviewAt: new Date().toISOString() } } })
  }

  const reviewPrompt = (
    <>
      <ReviewUsModal
        open={isOpen}
        setOpen={setIsOpen}
        setCouldBeBetterOpen={setIsCouldBeBetterOpen}
        setLovingItOpen={setIsLovingItOpen}
      />
      <CouldBeBetterModal open={isCouldBeBetterOpen} setOpen={setIsCouldBeBetterOpen} />
      <LovingItModal open={isLovingItOpen} setOpen={setIsLovingItOpen} />
    </>
  )
  return { promptReview, reviewPrompt }
}
