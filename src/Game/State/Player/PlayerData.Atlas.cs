using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>New hero classes, and those whose entry in the atlas is activated.</content>
public sealed partial class PlayerData
{
    private const int FirstOwned = 0;

    /// <summary>Tells a hero class, and whether it came for the first time.</summary>
    public event Action<int, bool>? OnGetNewHeroOrActiveHero;

    private void OnGetNewHero(NetMessage message)
    {
        if (Util.CheckError(message) != ErrorCode.NoError)
            return;
        var change = message.GetData<AtlasHeroAck>()!;
        var heroClass = (int)change.Heroclassid;
        if (change.Type == FirstOwned)
            AddNew([change.Heroclassid], FirstHaveHeros);
        else if (change.Result == 0 && !ActiveHeros.Contains(heroClass))
            ActivateAtlas(heroClass);
        OnGetNewHeroOrActiveHero?.Invoke(heroClass, change.Type == FirstOwned);
    }

    private void ActivateAtlas(int heroClass)
    {
        ActiveHeros.Add(heroClass);
        CurActivationHeroClassId = heroClass;
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_UPDATE_PLAYER_ATLAS_BUFF_DATA, new Const.UpdateAtlasBuffData(heroClass));
    }
}
