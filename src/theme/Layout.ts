import { Dimensions, StyleSheet } from 'react-native';

const tile = (Dimensions.get('window').width - 60) / 4;

type Shadow = {
  color?: string;
  offset?: { width: number; height: number };
  radius?: number;
  zIndex?: number;
};

const shadow = ({
  color = 'black',
  offset = { width: 1, height: 2 },
  radius = 10,
  zIndex = 10,
}: Shadow = {}) => ({
  shadowOffset: offset,
  shadowRadius: radius,
  shadowColor: color,
  elevation: zIndex,
  zIndex,
});

export const Layout = () => ({
  ...StyleSheet.create({
    col: { flexDirection: 'column' },
    colReverse: { flexDirection: 'column-reverse' },
    row: { flexDirection: 'row' },
    rowReverse: { flexDirection: 'row-reverse' },
    colCenter: { flexDirection: 'column', alignItems: 'center', justifyContent: 'center' },
    colVCenter: { flexDirection: 'column', alignItems: 'center' },
    colHCenter: { flexDirection: 'column', justifyContent: 'center' },
    rowCenter: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
    rowVCenter: { flexDirection: 'row', justifyContent: 'center' },
    rowHCenter: { flexDirection: 'row', alignItems: 'center' },
    center: { alignItems: 'center', justifyContent: 'center', textAlign: 'center' },
    alignItemsCenter: { alignItems: 'center' },
    alignItemsStart: { alignItems: 'flex-start' },
    alignItemsStretch: { alignItems: 'stretch' },
    alignItemsEnd: { alignItems: 'flex-end' },
    justifyContentCenter: { justifyContent: 'center' },
    justifyContentAround: { justifyContent: 'space-around' },
    justifyContentBetween: { justifyContent: 'space-between' },
    justifyContentEven: { justifyContent: 'space-evenly' },
    justifyEnd: { justifyContent: 'flex-end' },
    scrollSpaceAround: { flexGrow: 1, justifyContent: 'space-around' },
    scrollSpaceBetween: { flexGrow: 1, justifyContent: 'space-between' },
    selfCenter: { alignSelf: 'center' },
    selfStretch: { alignSelf: 'stretch' },

    fill: { flex: 1 },
    fullSize: { width: '100%', height: '100%' },
    fullWidth: { width: '100%' },
    halfWidth: { width: '50%' },
    fullHeight: { height: '100%' },
    halfHeight: { height: '50%' },
    screenWidth: { width: tile, height: tile },

    relative: { position: 'relative' },
    absolute: { position: 'absolute' },
    absoluteFill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
    topBar: { top: 22 },
    top0: { top: 0 },
    bottom0: { bottom: 0 },
    left0: { left: 0 },
    right0: { right: 0 },
    topImg: { alignSelf: 'center', position: 'absolute', top: 20 },

    mirror: { transform: [{ scaleX: -1 }] },
    rotate90: { transform: [{ rotate: '90deg' }] },
    rotate90Inverse: { transform: [{ rotate: '-90deg' }] },

    padding0: { padding: 0 },
    margin0: { margin: 0 },
    marginl0: { marginLeft: 0 },
    marginr0: { marginRight: 0 },
    margint0: { marginTop: 0 },
    marginb0: { marginBottom: 0 },
    noOverflow: { overflow: 'hidden' },
  }),
  shadow,
});
