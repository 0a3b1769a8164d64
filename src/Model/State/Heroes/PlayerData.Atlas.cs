using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The hero classes that the player has owned, and those activated in the atlas.</content>
public sealed partial class PlayerData
{
    private const int FirstOwned = 0;

    /// <summary>Raised with a hero class. True if the player got it for the first time, false if its atlas entry was activated.</summary>
    public Notice<int, bool> OnGetNewHeroOrActiveHero { get; } = new();

    /// <summary>All hero classes that the player owns or has owned.</summary>
    public List<int> FirstHaveHeros { get; } = [];

    /// <summary>The hero classes whose atlas entry the player has activated.</summary>
    public List<int> ActiveHeros { get; } = [];

    /// <summary>The hero class that was last activated in the atlas. Reset when the atlas has shown it.</summary>
    public int CurActivationHeroClassId { get; set; }

    public bool IsOnceGetHeroByClass(int classid) => FirstHaveHeros.Contains(classid);

    public bool IsGetActivateHeroByClass(int classid) => ActiveHeros.Contains(classid);

    /// <summary>Returns whether the atlas has an entry that can be activated.</summary>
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
