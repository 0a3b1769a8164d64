using Hufu.Game.Core;
using Hufu.Game.Ui;
using NetMsg;
using Shareproto;

namespace Hufu.Game.World;

/// <content>Puts an icon on the city that the player's country must conquer next in the siege event. In this event, countries race to conquer cities.
/// Each stage of the event has its own icon.</content>
public sealed partial class WorldNamePanel
{
    /// <summary>The activity type of the siege event. The name doesn't fit, but the servers use this type.</summary>
    private const NewActivityType SiegeActivity = NewActivityType.OldMen;

    private int siegeActId;
    private NewActivityFirstOccupyCityCfg? siegeActCityCfg;
    private NewActivityFirstOccupyCityData? siegeActUserData;

    private void GetSiegeActData()
    {
        if (Player.CheckOneNewActivityDataByType(SiegeActivity) is not { } activity)
            return;
        siegeActId = (int)activity.Id;
        siegeActCityCfg = PlayerData.ParseActivity<NewActivityFirstOccupyCityCfg>(activity.Cfgjsonstr);
        GetSiegeActStage();
    }

    private void UpdateSiegeActUserData(NewActivityUserDetailAck? reply)
    {
        if (reply?.Details.FirstOrDefault(detail => detail.Data?.Id == siegeActId && detail.Datajsonstr.Length > 0) is not { } told)
            return;
        siegeActUserData = PlayerData.ParseActivity<NewActivityFirstOccupyCityData>(told.Datajsonstr);
        GetSiegeActStage();
    }

    private void GetSiegeActStage()
    {
        if (siegeActCityCfg == null || siegeActUserData is not { Nowstage: var stage })
            return;
        var targets = siegeActCityCfg.Stages.Where(row => row.Stage == stage).Select(static row => row.Target.FirstOrDefault(static aim => aim.Force == Player.ForceId));
        if (targets.LastOrDefault(static aim => aim != null) is not { } target)
            return;
        HideSiegeStages();
        if (cityNames.GetValueOrDefault((int)target.Cityid)?.SiegeActStage is not { } picture)
            return;
        picture.Texture = ResourceManager.getTexture($"Activity/SiegeAct_Stage{stage + 1}");
        picture.Node.Active = picture.Texture != null;
    }

    private void RefreshSiegeByTime()
    {
        var now = Util.ConvertDataTimeToTimeStamp(Timer.Now);
        if (Player.CheckOneNewActivityUserSimpleDataByType(SiegeActivity) is { } time && (now < time.Starttime || now > time.Endatime))
            HideSiegeStages();
    }

    private void HideSiegeStages()
    {
        foreach (var name in cityNames.Values)
            name.SiegeActStage.Node.Active = false;
    }

    private void OnClickSiegeIcon() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_ACTIVITY_OPEN_SIEGE, new Const.ActivitySiegeOpen(siegeActId));
}
