using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The atlas: a catalog of all heroes. The player can activate each hero that they have ever owned. Each activated hero gives a
/// bonus.</content>
public sealed partial class PlayerData
{
    private const int FirstOwned = 0;

    /// <summary>
    /// Raised when the player gets a hero for the first time, and when the player activates a hero in the atlas. Handlers receive the hero's class id
    /// and a second value: true for a new hero, false for an activation.
    /// </summary>
    public Notice<int, bool> OnGetNewHeroOrActiveHero { get; } = new();

    /// <summary>Ids of all heroes that the player owns or has owned before.</summary>
    public List<int> FirstHaveHeros { get; } = [];

    /// <summary>Ids of the heroes that the player has activated in the atlas.</summary>
    public List<int> ActiveHeros { get; } = [];

    /// <summary>
    /// Id of the hero that the player has just activated in the atlas to receive a bonus. Reset to 0 when the atlas page has shown the activation.
    /// </summary>
    public int CurActivationHeroClassId { get; set; }

    public bool IsOnceGetHeroByClass(int classid) => FirstHaveHeros.Contains(classid);

    public bool IsGetActivateHeroByClass(int classid) => ActiveHeros.Contains(classid);

    /// <summary>Returns whether the atlas should show a red dot, because the player can activate a hero's bonus there.</summary>
    public bool IsShowRed() =>
        FirstHaveHeros.Count(static heroClass => HeroHeroTable.Instance.findByClass(heroClass) is { Use: true }) > ActiveHeros.Count;

    private static void AddNew(IEnumerable<uint>? classIds, List<int> known)
    {
        foreach (int classId in classIds ?? [])
        {
            if (!known.Contains(classId))
                known.Add(classId);
        }
    }

    private void OnGetNewHero(NetMessage message)
    {
        if (Util.BodyOf<AtlasHeroAck>(message) is not { } change)
            return;
        var heroClass = (int)change.Heroclassid;
        if (change.Type == FirstOwned)
            AddNew([change.Heroclassid], FirstHaveHeros);
        else if (change.Result == 0 && !ActiveHeros.Contains(heroClass))
            ActivateAtlas(heroClass);
        OnGetNewHeroOrActiveHero.Raise(heroClass, change.Type == FirstOwned);
    }

    private void ActivateAtlas(int heroClass)
    {
        ActiveHeros.Add(heroClass);
        CurActivationHeroClassId = heroClass;
        NamedEvents.Send(Const.UIEvents.EVENT_UPDATE_PLAYER_ATLAS_BUFF_DATA, new Const.UpdateAtlasBuffData(heroClass));
    }
}
