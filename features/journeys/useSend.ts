import { useDispatch } from 'react-redux';
import type { Dispatch } from 'redux';
import type { ActionRecord } from '#/data/core';

/** Sends records to the store of the page around. */
export const useSend = () => useDispatch<Dispatch<ActionRecord>>();
