// Stand-in for what draws on a phone: it keeps the tree of views, and refuses what the native views refuse.
import type { System } from './linked';

type Props = Record<string, unknown>;
export type View = { type: string; props: Props; children: View[]; fiber?: unknown };
export type Dispatch = (fiber: unknown, name: string, event: object) => void;

/** The animation library knows a phone's own objects by this: they claim to have every property. */
const asHosted = (view: View): View => new Proxy(view, { has: () => true });

type Watch = {
  system: System;
  onDrawn: (views: View[]) => void;
  onReady: (dispatch: Dispatch) => void;
  onFault: (text: string) => void;
  addressOf: (url: string) => string;
  later: (task: () => void, delay?: number) => unknown;
  closing: { until: number };
};

/** All views but those of screens that are covered. */
export function flatten(views: View[], all: View[] = []): View[] {
  for (const view of views) {
    if (view.props.display === 'none') continue;
    all.push(view);
    flatten(view.children, all);
  }
  return all;
}

/** React Native's own image view decodes no SVG: ReactImageView.kt, RCTImageLoader.mm. */
function watchPictures({ onFault, addressOf }: Watch) {
  const seen = new Set<string>();
  return async ({ type, props }: View) => {
    if (type !== 'RCTImageView') return;
    for (const { uri } of [props.source ?? props.src ?? []].flat() as { uri?: string }[]) {
      if (!uri || seen.has(uri)) continue;
      seen.add(uri);
      const kind = /^https?:/.test(uri)
        ? await fetch(addressOf(uri), { method: 'HEAD' }).then(
            ({ headers }) => headers.get('content-type'),
            () => '',
          )
        : uri.slice(0, 40);
      if (/svg/.test(kind ?? '')) onFault(`an image view was given an SVG: ${uri.slice(0, 120)}`);
    }
  };
}

type Fiber = { type?: unknown; return?: Fiber; pendingProps?: { style?: unknown } } | null | undefined;

/** Whether an animation moves the opacity of a view with its screen. */
function fades(fiber: Fiber): boolean {
  const isMoved = (style: unknown): boolean =>
    Array.isArray(style)
      ? style.some(isMoved)
      : typeof (style as { opacity?: unknown } | undefined)?.opacity === 'object';
  if (!fiber || fiber.type === 'RNSScreen') return false;
  return isMoved(fiber.pendingProps?.style) || fades(fiber.return);
}

/** What else a view's own code refuses, by its type. */
const refusals: Record<string, (props: Props, system: System, fiber: Fiber) => string | false> = {
  // Android's renderer can end the app. Screen.kt keeps such a screen out of its own animations.
  RNCWebView: (_props, system, fiber) => system === 'android' && fades(fiber) && 'a page that fades',
  // RNSVGGlyphContext.mm asks for the regular face of the family, unless it is told a weight.
  RNSVGText: ({ font }, system) => {
    const { fontFamily = '', fontWeight } = (font ?? {}) as { fontFamily?: string; fontWeight?: string };
    return (
      system === 'ios' &&
      /-(Medium|SemiBold|Bold)$/.test(fontFamily) &&
      !fontWeight &&
      `${fontFamily} without its weight`
    );
  },
  // PathParser.java throws at any other sign.
  RNSVGPath: ({ d }) => typeof d === 'string' && /[^\sMLHVCSQTAZE\d,.+-]/i.test(d) && `the path "${d}"`,
  // LinearGradientLayer.swift clips itself.
  ViewManagerAdapter_ExpoLinearGradient: ({ boxShadow }, system) =>
    system === 'ios' && Array.isArray(boxShadow) && boxShadow.length > 0 && 'a shadow',
};

/** Milliseconds until a modal that closes is gone from an iPhone's screen. */
const durations: Record<string, number> = { fade: 350, slide: 500 };

type Modal = { place: string; motion: string; fiber: unknown };

/**
 * A modal that opens says so, and on an iPhone one that has closed. There a second one never shows while another
 * stands or closes at the same place, and nobody is told: RCTModalHostViewComponentView.mm.
 */
function watchModals({ system, onFault, later, closing }: Watch, dispatch: Dispatch) {
  const isStrict = system === 'ios';
  const goneAt = new Map<string, number>();
  let open = new Map<string, Modal>();

  const find = (views: View[], place = 'the app', found = new Map<string, Modal>()) => {
    for (const { type, props, children, fiber } of views) {
      const isModal = /ModalHostView/.test(type);
      const name = isModal ? `modal ${String(props.identifier)}` : place;
      if (isModal && props.visible === false) continue;
      if (isModal) found.set(name, { place, motion: props.animationType as string, fiber });
      find(children, name, found);
    }
    return found;
  };

  return (views: View[]) => {
    const now = performance.now();
    const next = find(views);
    for (const [name, { place, motion, fiber }] of open) {
      if (next.has(name)) continue;
      const duration = durations[motion] ?? 0;
      closing.until = now + duration;
      goneAt.set(place, closing.until);
      if (isStrict) later(() => dispatch(fiber, 'topDismiss', {}), duration);
    }
    const taken = new Set([...next].flatMap(([name, { place }]) => (open.has(name) ? [place] : [])));
    for (const [name, { place, fiber }] of next) {
      if (open.has(name)) continue;
      const stands = taken.has(place);
      taken.add(place);
      if (isStrict && (stands || (goneAt.get(place) ?? 0) > now))
        onFault(`an iPhone refuses ${name}: another one ${stands ? 'stands' : 'closes'} over ${place}`);
      else later(() => dispatch(fiber, 'topShow', {}), 0);
    }
    open = next;
  };
}

/** What draws. */
export function surface(watch: Watch) {
  const copy = (view: View, props: Props = {}, children: View[] = view.children): View =>
    asHosted({
      ...view,
      props: { ...view.props, ...props },
      children: [...children],
    });
  const lookAtPicture = watchPictures(watch);
  const lookAt = (view: View) => {
    void lookAtPicture(view);
    const refused = refusals[view.type]?.(view.props, watch.system, view.fiber as Fiber);
    if (refused) watch.onFault(`${view.type} cannot draw ${refused}`);
  };
  let dispatch: Dispatch = () => {};
  const followModals = watchModals(watch, (...event) => dispatch(...event));
  const known = {
    createNode(_tag: number, type: string, _root: number, props: Props | null, fiber: unknown): View {
      const view = asHosted({ type, fiber, props: props ?? {}, children: [] });
      lookAt(view);
      return view;
    },
    cloneNode: (view: View) => copy(view),
    cloneNodeWithNewProps(view: View, props: Props) {
      const next = copy(view, props);
      lookAt(next);
      return next;
    },
    cloneNodeWithNewChildren: (view: View, children: View[] = []) => copy(view, {}, children),
    cloneNodeWithNewChildrenAndProps: (view: View, ...rest: [View[], Props] | [Props]) =>
      rest.length === 2 ? copy(view, rest[1], rest[0]) : copy(view, rest[0], []),
    appendChild(parent: View, child: View) {
      parent.children.push(child);
      return parent;
    },
    registerEventHandler(given: Dispatch) {
      dispatch = given;
      watch.onReady(given);
    },
    createChildSet: (): View[] => [],
    appendChildToSet: (views: View[], view: View) => void views.push(view),
    completeRoot(_root: number, views: View[]) {
      watch.onDrawn(views);
      followModals(views);
    },
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
  };
  return new Proxy(known, { get: (target, key) => Reflect.get(target, key) ?? (() => null) });
}
