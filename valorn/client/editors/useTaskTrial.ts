/*
 * Lets somebody pick a recorded AI task, change a copy of its request, run it again and compare
 * the outputs. Edits go to the copy and leave the record alone; the copy is made anew during
 * rendering once the key leads to another record. Outputs are kept by task key, starting with the
 * recorded result, and a position in that list picks the older one to show beside the latest.
 */
import { useState } from 'react'

import type { AITaskParams, AITaskRecord } from '../../engine'
import { useGameState, useValornState } from '../state/ValornState'

export type Message = AITaskParams['messages'][number]

interface Request {
  /** What it was copied from. */
  record?: AITaskRecord
  instructions: string
  messages: Message[]
  /** Empty for the task's own. */
  model: string
}

const copyOf = (record?: AITaskRecord): Request => ({
  record,
  instructions: record?.params.instructions ?? '',
  messages: record?.params.messages ?? [],
  model: record?.params.model ?? '',
})

interface History {
  outputs: string[]
  /** Which of them stands beside the current output; -1 while there are none. */
  position: number
}

const noHistory: History = { outputs: [], position: -1 }

/** A recorded AI task with an editable copy of its request, and what came of running it again. */
export function useTaskTrial() {
  const { runAITask } = useValornState()
  const tasks = useGameState()?.systemResults.tasks ?? {}
  const [chosen, setChosen] = useState('')
  const [request, setRequest] = useState(copyOf())
  const [histories, setHistories] = useState<Partial<Record<string, History>>>({})

  const key = chosen || (Object.keys(tasks)[0] ?? '')
  const history = histories[key] ?? noHistory
  /** A task keeps its outputs while another one is looked at, or answers late. */
  const setHistory = (change: (before: History) => History) =>
    setHistories((all) => ({ ...all, [key]: change(all[key] ?? noHistory) }))
  const record = tasks[key] as AITaskRecord | undefined

  // Set while rendering, so no edit of the old task is shown under the new one. The copy holds its
  // record, which makes this test false on the next pass and ends the loop. If a key is chosen but
  // its record is gone, the request stays as it is.
  if (record ? record !== request.record : !key && request.record) setRequest(copyOf(record))
  const { result } = record ?? {}
  // The check for a known output also ends the re-rendering that this causes. The first result
  // moves the position from -1 to 0; a later one leaves it where it was.
  if (result && !history.outputs.includes(result)) {
    setHistory(({ outputs, position }) => ({
      outputs: [...outputs, result],
      position: Math.max(0, position),
    }))
  }

  const edit = (change: Partial<Request>) => setRequest((before) => ({ ...before, ...change }))
  const editMessage = (index: number, change: Partial<Message>) =>
    edit({
      messages: request.messages.map((message, place) =>
        place === index ? { ...message, ...change } : message,
      ),
    })

  async function rerun() {
    if (!key) return
    const { instructions, messages, model } = request
    try {
      // An empty model spreads to nothing, so the call then carries no model at all.
      const answer = await runAITask({
        task: record?.taskKey || key,
        instructions,
        messages,
        devMode: true,
        ...(model && { model }),
      })
      const output = typeof answer === 'string' ? answer : JSON.stringify(answer)
      // With two outputs so far, the new one gets index 2 and the position becomes 1.
      setHistory(({ outputs, position }) => ({
        outputs: [...outputs, output],
        // The output before this one, to compare.
        position: outputs.length > 0 ? outputs.length - 1 : position,
      }))
    } catch (error) {
      console.error('Failed to rerun task:', error)
    }
  }

  const { outputs, position } = history
  return {
    tasks,
    key,
    record,
    choose: setChosen,
    request,
    edit,
    editMessage,
    addMessage: () => edit({ messages: [...request.messages, { role: 'user', content: '' }] }),
    removeMessage: (index: number) =>
      edit({ messages: request.messages.filter((_, place) => place !== index) }),
    rerun,
    output: outputs.at(-1) ?? record?.result ?? '',
    previous: {
      output: outputs.length > 1 ? (outputs[position] ?? '') : '',
      position,
      count: outputs.length,
      // Nothing is clamped here: callers keep the position from 0 to count - 1, and outside of
      // that the previous output reads as empty.
      move: (step: number) => setHistory((before) => ({ ...before, position: position + step })),
    },
  }
}
