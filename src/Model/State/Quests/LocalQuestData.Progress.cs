using Hufu.Game.Core;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <content>How much a quest asks for, and how much of it is done.</content>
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

    /// <summary>How much is done, as pages show it: never more than was asked for.</summary>
    public int ShownProgress => CanSubmit() ? GetTarget() : Math.Min(GetProgress(), GetTarget());

    /// <summary>What is done and what was asked for, beside a bar.</summary>
    public string ProgressText => $"{ShownProgress}/{GetTarget()}";

    /// <summary>What is done, below <see cref="GetTargetString"/>, which tells what was asked for.</summary>
    public string GetProgressString() => QuestType switch
    {
        QuestType.ConscriptionQuest => $"{GetProgress()}/{GetTarget()}",
        QuestType.Purchase => $"{ItemName(QuestData?.Purchase?.Item)} x{GetProgress()}",
        _ when Work != null => $"{GetProgress()}",
        _ when !IsKnown => "",
        _ => IsBehind ? "1/1" : "0/1",
    };

    /// <summary>How much the player has of what a collection asks for.</summary>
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

    /// <summary>For the quests on which heroes are sent to work.</summary>
    private (uint Done, uint Target)? Work => (QuestType, QuestData) switch
    {
        (QuestType.ConstructAgriculture, { Agriculture: { } work }) => (work.CurTarget, work.Target),
        (QuestType.ConstructBusiness, { Business: { } work }) => (work.CurTarget, work.Target),
        (QuestType.ConstructMilitary, { ConsMill: { } work }) => (work.CurTarget, work.Target),
        (QuestType.ConscriptionQuest, { Conscription: { } work }) => (work.CurTarget, work.Target),
        _ => null,
    };
}
