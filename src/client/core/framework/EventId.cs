/*
 * Numbers the game events from Reserved at 0 upwards, so a name put in between shifts those after
 * it.
 */
namespace Highmarch.Client;

public enum EventId
{
    Reserved,
    DownloadStart,
    DownloadUpdate,
    DownloadSuccess,
    DownloadFailure,
    DownloadCheckFailure,
    AvaPlayerSkillLevelUp,
    AvaUseItem,
    AvaMoveTile,
    AvaBuffListOk,
    AvaOutPostStatus,
    AvaStatus,
    AvaBuyItem,
    CampaignMode,
    MistExpeditionMapRefresh,
    MistExpeditionBattling,
}
