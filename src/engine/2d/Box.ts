import { Node } from './Node'

/** A node that only holds others. */
export class Box extends Node {}
