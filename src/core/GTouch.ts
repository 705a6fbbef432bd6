/*
 * Gives the game one uniform way to attach input listeners to UI objects. Most members are made by
 * two small factories that fix the event type and pass the rest on to the object's own `on` and
 * `off`. Keys go to the stage instead, and the renderers of lists and trees are set as a property,
 * so there is one at a time.
 */
import type { Component, Emitter, EventType, List, Listener, Tree } from '../engine/ui'
import { GStage } from './GStage'
import { SFTool } from './SFTool'

/**
 * Callers give the context before the callback, while `on` and `off` of the object take it last.
 * The swap is made here and in `remove`, and both have to agree or a listener would not be found
 * again.
 */
const add = (type: EventType) => (object: Emitter, context: unknown, callback: Listener) => {
  object.on(type, callback, context)
}

const remove = (type: EventType) => (object: Emitter, context: unknown, callback: Listener) => {
  object.off(type, callback, context)
}

/** Input listeners by (object, context, callback). Removing takes the same three. */
export class GTouch {
  static readonly on = add('tap')
  static readonly off = remove('tap')
  static readonly onTouchBegin = add('down')
  static readonly offTouchBegin = remove('down')
  static readonly onTouchMove = add('move')
  static readonly offTouchMove = remove('move')
  static readonly onTouchEnd = add('up')
  static readonly offTouchEnd = remove('up')
  static readonly onRollOver = add('over')
  static readonly offRollOver = remove('over')
  static readonly onRollOut = add('out')
  static readonly offRollOut = remove('out')
  static readonly onDragStart = add('dragstart')
  static readonly offDragStart = remove('dragstart')
  static readonly onDragMove = add('dragmove')
  static readonly offDragMove = remove('dragmove')
  static readonly onDragEnd = add('dragend')
  static readonly offDragEnd = remove('dragend')
  static readonly onTextChanged = add('input')
  static readonly offTextChanged = remove('input')
  static readonly onStatusChanged = add('change')
  static readonly offStatusChanged = remove('change')
  static readonly onSizeChanged = add('size')
  static readonly offSizeChanged = remove('size')
  static readonly onXYChanged = add('place')
  static readonly offXYChanged = remove('place')
  static readonly onSubmit = add('submit')
  static readonly offSubmit = remove('submit')
  static readonly onClickLink = add('link')
  static readonly offClickLink = remove('link')
  static readonly onListItemClick = add('item')
  static readonly offListItemClick = remove('item')

  /** Keys belong to the whole page, whatever the object. */
  static onKeyDown(_object: unknown, context: unknown, callback: Listener) {
    // The object is ignored, so the same callback and context given for two objects can't be told
    // apart when removing. The stage is read at the time of the call, which therefore has to come
    // after `GStage.init`.
    GStage.stage.on('key', callback, context)
  }

  static offKeyDown(_object: unknown, context: unknown, callback: Listener) {
    GStage.stage.off('key', callback, context)
  }

  static onListRender<Row extends Component>(
    list: List<Row>,
    context: object,
    renderer: NonNullable<List<Row>['renderer']>,
  ) {
    // Replaces any earlier renderer of the list, which is why `offListRender` needs neither
    // context nor callback.
    list.renderer = SFTool.indexHandler(context, renderer)
  }

  static offListRender<Row extends Component>(list: List<Row>) {
    list.renderer = undefined
  }

  static setTreeNodeRender<Cell extends Component>(
    tree: Tree<Cell>,
    context: object,
    renderer: NonNullable<Tree<Cell>['renderer']>,
  ) {
    // Wrapped by the same helper as the renderer of a list, with `context` handed over for the
    // calls.
    tree.renderer = SFTool.indexHandler(context, renderer)
  }
}
