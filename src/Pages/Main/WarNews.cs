using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using Matchingproto;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>Tells the player when countries go to war and when they have done with it.</summary>
public sealed class WarNews : MainPart
{
    private WorldData? world;

    protected override void Listen(PlayerData player)
    {
        world = WorldData.Instance;
        world.OnWorldWarPrepared += TellPreparation;
        world.OnWorldWarStarted += TellStart;
        world.OnWorldWarEnded += TellEnd;
    }

    protected override void Ignore(PlayerData player)
    {
        world!.OnWorldWarPrepared -= TellPreparation;
        world.OnWorldWarStarted -= TellStart;
        world.OnWorldWarEnded -= TellEnd;
    }

    private static void TellPreparation(WorldWarPrepare war) => Tell("LOC_WORLD_WAR_PREPARE", war.Force1, war.Force2);

    private static void TellStart(WorldWarStartToOnline war)
    {
        NetHelper.reqWorldWar();
        Tell("LOC_WORLD_WAR_START", war.Force1, war.Force2);
    }

    private static void TellEnd(WorldWarEnd war)
    {
        if (WorldData.Instance.GetWorldWar(war.WorldWarId) is { IsBetweenCities: true })
            Tell("LOC_WORLD_WAR_END", war.Force1, war.Force2);
    }

    private static void Tell(string key, uint attacker, uint defender) =>
        MenuHelper.ShowMessageBoxPage(Util.Fill(key, Name(attacker), Name(defender)));

    private static string Name(uint force) => ForceForceTable.Instance.findById((int)force) is { } row ? Util._T(row.Name) : "";
}
