using Hufu.Game.Core;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>How much a quest requires and how much the player has done.</content>
public sealed partial class LocalQuestData
{
    public int GetTarget() => (int?)(Work?.Target ?? QuestType switch
    {
        QuestType.Collection => QuestData?.Collection?.Target,
        QuestType.HandInItem => QuestData?.HandInItem?.Target,
        QuestType.Purchase => QuestData?.Purchase?.Target,
        _ => null,
    }) ?? 1;

    public int GetProgress() => (int?)Work?.Done ?? QuestType switch
    {
        QuestType.Collection => GetCurrentNumber(),
        QuestType.Purchase => Player.GetPropByid((int)(QuestData?.Purchase?.Item ?? 0))?.Number ?? 0,
        _ => IsKnown && IsBehind ? 1 : 0,
    };

    /// <summary>The progress that players see. It is never greater than the required amount.</summary>
    public int ShownProgress => CanSubmit() ? GetTarget() : Math.Min(GetProgress(), GetTarget());

    /// <summary>The progress and the required amount, like "3/5".</summary>
    public string ProgressText => $"{ShownProgress}/{GetTarget()}";

    /// <summary>Describes the player's progress. Pages show this below the text of <see cref="GetTargetString"/>.</summary>
    public string GetProgressString() => QuestType switch
    {
        QuestType.ConscriptionQuest => $"{GetProgress()}/{GetTarget()}",
        QuestType.Purchase => $"{ItemName(QuestData?.Purchase?.Item)} x{GetProgress()}",
        _ when Work != null => $"{GetProgress()}",
        _ when !IsKnown => "",
        _ => IsBehind ? "1/1" : "0/1",
    };

    /// <summary>Returns how much the player has of the resource that the quest collects. 0 if it isn't a collection quest.</summary>
    public int GetCurrentNumber() => Collected switch
    {
        ResourceType.ResourceProvisions => Player.Provisions,
        ResourceType.ResourceWood => Player.Wood,
        ResourceType.ResourceStone => Player.Stone,
        ResourceType.ResourceIron => Player.Iron,
        _ => 0,
    };

    public string? GetResourceName() => Collected switch
    {
        ResourceType.ResourceProvisions => Util._T("LOC_UI_COMMON_PROVISIONS"),
        ResourceType.ResourceWood => Util._T("LOC_UI_COMMON_WOOD"),
        ResourceType.ResourceStone => Util._T("LOC_UI_COMMON_STONE"),
        ResourceType.ResourceIron => Util._T("LOC_UI_COMMON_IRON"),
        _ => null,
    };

    public string? GetUISpriteName() => Collected switch
    {
        ResourceType.ResourceProvisions => "CommonProvision",
        ResourceType.ResourceWood => "CommonWood",
        ResourceType.ResourceStone => "CommonStone",
        ResourceType.ResourceIron => "CommonIron",
        _ => null,
    };

    private ResourceType? Collected => QuestData?.Collection?.CollectionType;

    private bool IsKnown => QuestType is >= QuestType.ConstructAgriculture and <= QuestType.Purchase;

    private bool IsBehind => QuestState is not (QuestState.NotAcceptQuest or QuestState.AcceptQuest);

    /// <summary>The progress and the required amount, if the player sends heroes to work on the quest. Null for other quests.</summary>
    private (uint Done, uint Target)? Work => (QuestType, QuestData) switch
    {
        (QuestType.ConstructAgriculture, { Agriculture: { } work }) => (work.CurTarget, work.Target),
        (QuestType.ConstructBusiness, { Business: { } work }) => (work.CurTarget, work.Target),
        (QuestType.ConstructMilitary, { ConsMill: { } work }) => (work.CurTarget, work.Target),
        (QuestType.ConscriptionQuest, { Conscription: { } work }) => (work.CurTarget, work.Target),
        _ => null,
    };
}
