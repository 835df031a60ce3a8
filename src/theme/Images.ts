import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { SvgProps } from 'react-native-svg';

export type Picture = ImageSourcePropType;
type Drawing = ComponentType<SvgProps>;
/** A short film in the Lottie format. */
type Film = {
  v: string;
  fr: number;
  ip: number;
  op: number;
  w: number;
  h: number;
  nm?: string;
  assets: unknown[];
  layers: unknown[];
};

type Leaf = () => Picture | Drawing | Film;
type Plan = { readonly [name: string]: Leaf | Plan };
type Tree<P> = { readonly [K in keyof P]: P[K] extends () => infer L ? L : Tree<P[K]> };

/** Leaves become getters: a picture's module runs when a screen first asks for it, not at start. */
const grow = <P extends Plan>(plan: P): Tree<P> => {
  const tree = {};
  for (const [name, part] of Object.entries(plan)) {
    const member = typeof part === 'function' ? { get: part } : { value: grow(part) };
    Object.defineProperty(tree, name, { enumerable: true, ...member });
  }
  return tree as Tree<P>;
};

const plan = {
  logo: (): Picture => require('./assets/images/qm_light.png'),
  excellent: (): Drawing => require('./assets/ratings').Excellent,
  fair: (): Drawing => require('./assets/ratings').Fair,
  good: (): Drawing => require('./assets/ratings').Good,
  screens: {
    menubar: (): Picture => require('./assets/images/screens/menubar.png'),
    orbisk: {
      coinfall: (): Film => require('./assets/animations/coinfall.json'),
    },
    credit: {
      emi: (): Drawing => require('./assets/drawings/Emi').default,
      credit: (): Picture => require('./assets/images/screens/credit/credit.png'),
      bank: (): Picture => require('./assets/images/screens/credit/bank.png'),
      pos: (): Picture => require('./assets/images/screens/credit/pos.png'),
      card: (): Picture => require('./assets/images/screens/credit/card.png'),
      calender: (): Picture => require('./assets/images/screens/credit/calender.png'),
      mail: (): Picture => require('./assets/images/screens/credit/mail.png'),
    },
    ruzuraro: {
      campaignCall: {
        dashboard: {
          ruzuraroer: (): Picture =>
            require('./assets/images/screens/ruzuraro/campaignCall/dashboard/ruzuraroer.png'),
        },
        call: {
          contact: (): Picture => require('./assets/images/screens/ruzuraro/campaignCall/call/contact.png'),
          notes: (): Picture => require('./assets/images/screens/ruzuraro/campaignCall/call/notes.png'),
          productType: (): Picture =>
            require('./assets/images/screens/ruzuraro/campaignCall/call/productType.png'),
          campaign: (): Picture => require('./assets/images/screens/ruzuraro/campaignCall/call/campaign.png'),
          status: (): Picture => require('./assets/images/screens/ruzuraro/campaignCall/call/status.png'),
        },
      },
    },
    commonDashboard: {
      posp: (): Picture => require('./assets/images/screens/common-dashboard/posp.png'),
      pink: (): Picture => require('./assets/images/screens/common-dashboard/pink.png'),
      yellow: (): Picture => require('./assets/images/screens/common-dashboard/yellow.png'),
      minipink: (): Picture => require('./assets/images/screens/common-dashboard/mini-pink.png'),
      miniyellow: (): Picture => require('./assets/images/screens/common-dashboard/mini-yellow.png'),
      miniblue: (): Picture => require('./assets/images/screens/common-dashboard/mini-blue.png'),
      top: (): Picture => require('./assets/images/screens/common-dashboard/top.png'),
      card: (): Picture => require('./assets/images/screens/common-dashboard/ccard.png'),
      creditcard: (): Drawing => require('./assets/drawings/CreditCard').default,
      succesbg: (): Picture => require('./assets/images/screens/common-dashboard/succesbg.png'),
      person: (): Picture => require('./assets/images/screens/common-dashboard/person.png'),
      person1: (): Picture => require('./assets/images/screens/common-dashboard/person1.png'),
    },
    user: {
      business: (): Drawing => require('./assets/drawings/Business').default,
      emp: (): Drawing => require('./assets/drawings/Emp').default,
      owner: (): Drawing => require('./assets/drawings/Owner').default,
      cusservice: (): Picture => require('./assets/images/screens/user/cusservice.png'),
      kycsuccess: (): Picture => require('./assets/images/screens/user/kycsuccess.png'),
      pl: (): Picture => require('./assets/images/screens/user/loan.png'),
      tick: (): Film => require('./assets/animations/tick.json'),
      cart: (): Film => require('./assets/animations/cart.json'),
      exclamation: (): Film => require('./assets/animations/exclamation.json'),
      star: (): Picture => require('./assets/images/screens/user/starBg.png'),
      doller: (): Picture => require('./assets/images/screens/user/offer-doller.png'),
      score: (): Picture => require('./assets/images/screens/user/score-slider.png'),
      Varomax: (): Picture => require('./assets/images/screens/user/Varomax.png'),
      startstar: (): Picture => require('./assets/images/screens/user/start-star.png'),
      endstar: (): Picture => require('./assets/images/screens/user/end-star.png'),
      circlebg: (): Picture => require('./assets/images/screens/user/circle-bg.png'),
      creditCoin: (): Picture => require('./assets/images/screens/user/credit-coin.png'),
      creditperson: (): Picture => require('./assets/images/screens/user/credit-person.png'),
      scoreUnion: (): Picture => require('./assets/images/screens/user/score-union.png'),
      scoreExperian: (): Picture => require('./assets/images/screens/user/score-experian.png'),
      scoreEquifax: (): Picture => require('./assets/images/screens/user/score-equifax.png'),
      scorebg: (): Picture => require('./assets/images/screens/user/scorebg.png'),
      scorebanner: (): Picture => require('./assets/images/screens/user/score-banner.png'),
      xirr: (): Picture => require('./assets/images/screens/user/xirr.png'),
      abs: (): Picture => require('./assets/images/screens/user/abs.png'),
      profit: (): Picture => require('./assets/images/screens/user/profit.png'),
      invest: (): Picture => require('./assets/images/screens/user/invest.png'),
      mfbg: (): Picture => require('./assets/images/screens/user/mf-bg.png'),
      dashboard: {
        family: (): Picture => require('./assets/images/screens/user/dashboard/family.png'),
        CarInsurance: (): Picture => require('./assets/images/screens/user/dashboard/CarInsurance.png'),
        BikeInsurance: (): Picture => require('./assets/images/screens/user/dashboard/BikeInsurance.png'),
        InsuranceIcons: (): Picture => require('./assets/images/screens/user/dashboard/InsuranceIcons.png'),
        HealthInsurance: (): Picture => require('./assets/images/screens/user/dashboard/HealthInsurance.png'),
        TermInsurance: (): Picture => require('./assets/images/screens/user/dashboard/TermInsurance.png'),
        OtherInsurance: (): Picture => require('./assets/images/screens/user/dashboard/OtherInsurance.png'),
        mfe: (): Picture => require('./assets/images/screens/user/dashboard/mfe.png'),
        mfh: (): Picture => require('./assets/images/screens/user/dashboard/mfh.png'),
        mfd: (): Picture => require('./assets/images/screens/user/dashboard/mfd.png'),
        sipmf: (): Picture => require('./assets/images/screens/user/dashboard/sipmf.png'),
        lumpsummf: (): Picture => require('./assets/images/screens/user/dashboard/lumpsummf.png'),
        leadsuccess: (): Picture => require('./assets/images/screens/user/dashboard/leadsuccess.png'),
        noreward: (): Picture => require('./assets/images/screens/user/dashboard/noreward.png'),
        course: (): Drawing => require('./assets/drawings/Course').default,
        bgp: (): Picture => require('./assets/images/screens/user/dashboard/bgp.png'),
        radiobtn: (): Picture => require('./assets/images/screens/user/dashboard/radiobtn.png'),
        varomax: (): Drawing => require('./assets/drawings/Varomax').default,
        experianlogo: (): Drawing => require('./assets/drawings/ExperianLogo').default,
        petinsurance: (): Picture => require('./assets/images/screens/user/dashboard/petinsurance.png'),
        creditDashMod: {
          bg: (): Drawing => require('./assets/drawings/CreditBg').default,
          bgwave: (): Picture => require('./assets/images/screens/user/dashboard/creditDashMod/bgwave.png'),
          pointer: (): Picture => require('./assets/images/screens/user/dashboard/creditDashMod/needle.png'),
          greenbg: (): Drawing => require('./assets/drawings/GreenBg').default,
        },
      },
      creditScore: {
        meter: (): Drawing => require('./assets/drawings/Meter').default,
      },
    },
  },
  pos: {
    lighteffectbg: (): Picture => require('./assets/images/pos/dashboard/light-effectbg.png'),
    combg: (): Picture => require('./assets/images/pos/dashboard/combg.png'),
    commercial: (): Picture => require('./assets/images/pos/dashboard/commercial.png'),
    pendingKyc: (): Picture => require('./assets/images/pos/dashboard/pendingKyc.png'),
    completedKyc: (): Picture => require('./assets/images/pos/dashboard/completedKyc.png'),
    kycVerification: (): Picture => require('./assets/images/pos/dashboard/kycVerification.png'),
    posCertificate: (): Picture => require('./assets/images/pos/dashboard/pos-certificate.png'),
    posBatch: (): Picture => require('./assets/images/pos/dashboard/posBatch.png'),
    kycVideo: (): Picture => require('./assets/images/pos/dashboard/kycVideo.png'),
    google: (): Drawing => require('./assets/drawings/Google').default,
    paper: (): Drawing => require('./assets/drawings/Paper').default,
    light: (): Drawing => require('./assets/drawings/Light').default,
    loan: (): Drawing => require('./assets/drawings/Loan').default,
    insurance: (): Drawing => require('./assets/drawings/Insurance').default,
    mutualfund: (): Drawing => require('./assets/drawings/MutualFund').default,
    person: (): Drawing => require('./assets/drawings/Person').default,
    slide1: (): Picture => require('./assets/images/pos/dashboard/slide1.png'),
    slide2: (): Picture => require('./assets/images/pos/dashboard/slide2.png'),
    slide3: (): Picture => require('./assets/images/pos/dashboard/slide3.png'),
    lightning: (): Picture => require('./assets/images/pos/dashboard/lightning.png'),
    bg: (): Picture => require('./assets/images/screens/insurance/bg.png'),
    loanBG: (): Picture => require('./assets/images/pos/dashboard/loanbg.png'),
    loanImg: (): Picture => require('./assets/images/pos/dashboard/loanimg.png'),
  },
  certificate: {
    header: (): Picture => require('./assets/images/certificate/header.png'),
    otherHeader: (): Picture => require('./assets/images/certificate/header-other.png'),
    footer: (): Picture => require('./assets/images/certificate/footer.png'),
    photo: (): Picture => require('./assets/images/certificate/profile-cert.png'),
  },
  drawer: {
    drawer: (): Picture => require('./assets/images/drawer/drawer.png'),
    profile: (): Picture => require('./assets/images/drawer/profile.png'),
  },
  error: {
    Error: (): Picture => require('./assets/images/screens/error.png'),
    InternetError: (): Picture => require('./assets/images/screens/internet.png'),
  },
} satisfies Plan;

export const Images = () => grow(plan);
export type Images = ReturnType<typeof Images>;
