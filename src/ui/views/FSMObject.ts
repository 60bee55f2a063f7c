/**
 * Runs one registered state at a time and switches between states only inside `update`.
 * `setNextState` merely notes the name and data; the next `update` calls the old state's leave,
 * the new state's enter with that data, and then execute. A switch asked for during enter waits
 * for the following `update`, and execute is skipped until then.
 */
type Name = string | number

interface State {
  enter(data?: any): void
  execute(dt: number): void
  leave(): void
}

const NONE = 'None'
const nothing = (): void => {}

/** A machine of named states. A switch asked for happens at the next `update`. */
export class FSMObject {
  private states = new Map<Name, State>([[NONE, { enter: nothing, execute: nothing, leave: nothing }]])
  private _currentStateName: Name = NONE
  private _nextStateName: Name = NONE
  private _lastStateName: Name | undefined
  private _stateData: unknown
  private _isSwitchingState = false
  private disposed = false

  /** The handlers run with the owner as `this`. */
  registerState(
    name: Name,
    owner: unknown,
    enter?: (data?: any) => void,
    execute?: (dt: number) => void,
    leave?: () => void,
  ): void {
    if (this.states.has(name)) console.warn(`警告] FSMObject.registerState state override!${name}`)
    this.states.set(name, {
      enter: enter?.bind(owner) ?? nothing,
      execute: execute?.bind(owner) ?? nothing,
      leave: leave?.bind(owner) ?? nothing,
    })
  }
  removeState(name: Name): void {
    this.states.delete(name)
  }

  /** The data goes to the enter handler. */
  setNextState(name: Name, data?: unknown): void {
    // The flag is set only while a leave handler runs, so that handler cannot redirect the switch
    // under way.
    if (this._isSwitchingState) {
      console.warn(`FSM.setNextState [${this._nextStateName}] is busy.`)
    } else if (this.states.has(name)) {
      this._nextStateName = name
      this._stateData = data
    } else console.warn(`FSM.setNextState [${name}] is not exist.`)
  }

  getState(): Name {
    return this._currentStateName
  }
  getLastState(): Name | undefined {
    return this._lastStateName
  }

  update(dt: number): void {
    if (this.disposed) return
    if (this._nextStateName !== this._currentStateName) this.switchState()
    if (!this.disposed && this._nextStateName === this._currentStateName) {
      this.states.get(this._currentStateName)?.execute(dt)
    }
  }

  private switchState(): void {
    this._isSwitchingState = true
    // If leave throws, the flag is still lifted and both names stay as they were, so the next
    // `update` tries the same switch again.
    try {
      this.states.get(this._currentStateName)?.leave()
    } finally {
      this._isSwitchingState = false
    }
    if (this.disposed) return
    this._lastStateName = this._currentStateName
    this._currentStateName = this._nextStateName
    const data = this._stateData
    // Emptied before enter runs, because enter may call `setNextState` and store data for the
    // switch after this one.
    this._stateData = undefined
    this.states.get(this._currentStateName)?.enter(data)
  }

  dispose(): void {
    this.disposed = true
    this.states.clear()
  }
}
