// The screens around the main screen, as far as their code comes after the first screen.
export { PanelCat } from './cat/PanelCat'
export { PanelCatLvup } from './cat/PanelCatLvup'
export { PanelRolePreDestination } from './destiny/PanelRolePreDestination'
export { PanelRoleTest } from './destiny/PanelRoleTest'
export { PanelRoleTestOver } from './destiny/PanelRoleTestOver'
export { PanelAdvCostDialog } from './dialogs/PanelAdvCostDialog'
export { PanelAdvDialog } from './dialogs/PanelAdvDialog'
export { PanelItemGet } from './dialogs/PanelItemGet'
export { PanelOverCommon } from './dialogs/PanelOverCommon'
export { PanelPartInfo } from './dialogs/PanelPartInfo'
export { PanelWaitTime } from './dialogs/PanelWaitTime'
export { PanelCoinGift } from './gifts/PanelCoinGift'
export { PanelDiamondGift } from './gifts/PanelDiamondGift'
export { PanelActiveClass } from './hubs/PanelActiveClass'
export { PanelActiveCp } from './hubs/PanelActiveCp'
export { PanelActiveCpTestPreview } from './hubs/PanelActiveCpTestPreview'
export { PanelActiveDance } from './hubs/PanelActiveDance'
export { PanelActiveDanceNew } from './hubs/PanelActiveDanceNew'
export { PanelActiveTest } from './hubs/PanelActiveTest'
export { PanelChallengePreview } from './hubs/PanelChallengePreview'
export { PanelHotActivity } from './hubs/PanelHotActivity'
export { PanelTryGame } from './hubs/PanelTryGame'
export { PanelFriends } from './level/PanelFriends'
export { PanelOver } from './level/PanelOver'
export { PanelRoleLvup } from './levelUp/PanelRoleLvup'
export { PanelRoleLvupShow } from './levelUp/PanelRoleLvupShow'
export { PanelNotice } from './offline/PanelNotice'
export { PanelOffline } from './offline/PanelOffline'
export { PanelFind } from './platform/PanelFind'
export { PanelFollow } from './platform/PanelFollow'
export { PanelInstall } from './platform/PanelInstall'
export { PanelMoreGame } from './platform/PanelMoreGame'
export { PanelNativeAdv } from './platform/PanelNativeAdv'
export { PanelQuest } from './quests/PanelQuest'
export { PanelQuestGift } from './quests/PanelQuestGift'
export { PanelRank } from './rank/PanelRank'
export { PanelRankHuDong } from './rank/PanelRankHuDong'
export { PanelSetting } from './settings/PanelSetting'
export { PanelSubscribe } from './settings/PanelSubscribe'
export { PanelShop } from './shop/PanelShop'
export { PanelShopLvup } from './shop/PanelShopLvup'
export { PanelSign } from './sign/PanelSign'
export { PanelSuit } from './suits/PanelSuit'
export { PanelSuitAward } from './suits/PanelSuitAward'
export { PanelSuitDetail } from './suits/PanelSuitDetail'
export { PanelSuitList } from './suits/PanelSuitList'
export { PanelRankVideo } from './video/PanelRankVideo'
export { PanelVideoRankShare } from './video/PanelVideoRankShare'
export { PanelVideoRankTips } from './video/PanelVideoRankTips'
export { PanelVideoRankTipsRemote } from './video/PanelVideoRankTipsRemote'
export { PanelVideoShareReward } from './video/PanelVideoShareReward'
/** The screens around the main screen: where the code of each panel is fetched from. */
export const metaPanels = {
  PanelCat: () => import('./cat/PanelCat'),
  PanelCatLvup: () => import('./cat/PanelCatLvup'),
  PanelRolePreDestination: () => import('./destiny/PanelRolePreDestination'),
  PanelRoleTest: () => import('./destiny/PanelRoleTest'),
  PanelRoleTestOver: () => import('./destiny/PanelRoleTestOver'),
  PanelAdvCostDialog: () => import('./dialogs/PanelAdvCostDialog'),
  PanelAdvDialog: () => import('./dialogs/PanelAdvDialog'),
  PanelItemGet: () => import('./dialogs/PanelItemGet'),
  PanelOverCommon: () => import('./dialogs/PanelOverCommon'),
  PanelPartInfo: () => import('./dialogs/PanelPartInfo'),
  PanelWaitTime: () => import('./dialogs/PanelWaitTime'),
  PanelCoinGift: () => import('./gifts/PanelCoinGift'),
  PanelDiamondGift: () => import('./gifts/PanelDiamondGift'),
  PanelActiveClass: () => import('./hubs/PanelActiveClass'),
  PanelActiveCp: () => import('./hubs/PanelActiveCp'),
  PanelActiveCpTestPreview: () => import('./hubs/PanelActiveCpTestPreview'),
  PanelActiveDance: () => import('./hubs/PanelActiveDance'),
  PanelActiveDanceNew: () => import('./hubs/PanelActiveDanceNew'),
  PanelActiveTest: () => import('./hubs/PanelActiveTest'),
  PanelChallengePreview: () => import('./hubs/PanelChallengePreview'),
  PanelHotActivity: () => import('./hubs/PanelHotActivity'),
  PanelTryGame: () => import('./hubs/PanelTryGame'),
  PanelFriends: () => import('./level/PanelFriends'),
  PanelOver: () => import('./level/PanelOver'),
  PanelRoleLvup: () => import('./levelUp/PanelRoleLvup'),
  PanelRoleLvupShow: () => import('./levelUp/PanelRoleLvupShow'),
  PanelOverRemedy: () => import('./level/PanelOverRemedy'),
  PanelMain: () => import('./main/PanelMain'),
  PanelNotice: () => import('./offline/PanelNotice'),
  PanelOffline: () => import('./offline/PanelOffline'),
  PanelFind: () => import('./platform/PanelFind'),
  PanelFollow: () => import('./platform/PanelFollow'),
  PanelInstall: () => import('./platform/PanelInstall'),
  PanelMoreGame: () => import('./platform/PanelMoreGame'),
  PanelNativeAdv: () => import('./platform/PanelNativeAdv'),
  PanelNativeBanner: () => import('./platform/PanelNativeBanner'),
  PanelQuest: () => import('./quests/PanelQuest'),
  PanelQuestGift: () => import('./quests/PanelQuestGift'),
  PanelLanguageDialog: () => import('./settings/PanelLanguageDialog'),
  PanelSetting: () => import('./settings/PanelSetting'),
  PanelSubscribe: () => import('./settings/PanelSubscribe'),
  PanelRank: () => import('./rank/PanelRank'),
  PanelRankHuDong: () => import('./rank/PanelRankHuDong'),
  PanelShop: () => import('./shop/PanelShop'),
  PanelShopLvup: () => import('./shop/PanelShopLvup'),
  PanelSign: () => import('./sign/PanelSign'),
  PanelSuit: () => import('./suits/PanelSuit'),
  PanelSuitAward: () => import('./suits/PanelSuitAward'),
  PanelSuitDetail: () => import('./suits/PanelSuitDetail'),
  PanelSuitList: () => import('./suits/PanelSuitList'),
  PanelRankVideo: () => import('./video/PanelRankVideo'),
  PanelVideoRankShare: () => import('./video/PanelVideoRankShare'),
  PanelVideoRankTips: () => import('./video/PanelVideoRankTips'),
  PanelVideoRankTipsRemote: () => import('./video/PanelVideoRankTipsRemote'),
  PanelVideoShareReward: () => import('./video/PanelVideoShareReward'),
}
