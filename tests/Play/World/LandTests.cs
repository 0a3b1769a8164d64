using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;

namespace Hufu.Play.Tests.World;

/// <summary>What the player sees and hears of the land itself.</summary>
public sealed class LandTests : WorldJourney
{
    private const int Luoyang = 1, Chengdu = 5, Changsha = 11;

    private static WorldCameraController View => WorldCameraController.Instance!;

    private static bool IsAWayLit => WorldRoad.Instance!.Node.Children.Any(static ribbon => ribbon.Active && !ribbon.Name.Contains("Team"));

    [Fact]
    public void A_far_ride_is_lit_takes_a_boat_and_comes_to_other_music()
    {
        Assert.False(IsAWayLit);
        Tap(TapCity(Changsha).GoToButton);
        game.Await(Ride);
        Assert.True(IsAWayLit);
        PlayedGame.Step(60);
        Keep("land-route");

        var agent = Avatar.Node.Get<WorldAgent>()!;
        Avatar.SetAgentSpeed(150);
        game.Until(() => agent.WaterModel!.Active);
        Avatar.SetAgentSpeed(12);
        PlayedGame.Step(45);
        Keep("land-ferry");
        Assert.Contains("AmbientRiver", Heard());

        Avatar.SetAgentSpeed(300);
        game.Await(Popup);
        Assert.False(IsAWayLit);
        game.Until(() => MusicPlayer.Main.Current == "BgmWorldSouthEast");
    }

    [Fact]
    public void The_way_of_a_team_leaves_the_road_for_the_point_where_it_gathers()
    {
        var (id, point) = WorldResourceManager.Instance!.GetWorldResource(isPlayerRes: true).First();
        WorldWarTeamManager.Instance!.GotoResource(0, id, force: false, isPlayerResource: true);
        View.FocusToPosition(point.Node.Position);
        PlayedGame.Step(1);
        game.Until(() => TerrainStreamManager.Instance.IsAllBlockLoaded);
        var ribbon = WorldRoad.Instance!.Node.Find("RoadDispatchTeam0")!.Get<MeshRenderer>()!.Mesh!;
        Assert.Contains(ribbon.Positions, corner => Vector3.Distance(corner, point.Node.Position) < 1);
        Keep("land-spur");
    }

    [Fact]
    public void The_name_of_a_city_at_the_upper_edge_comes_out_below_the_buttons()
    {
        var name = WorldNamePanel.Instance!.Node.Find($"CityName{Luoyang}")!;
        View.FocusToPosition(WorldPathManager.PlaceOfCity(Luoyang)!.Value - new Vector3(70, 0, 215));
        game.Settle();
        Keep("land-upper-edge");
        Assert.Equal(1, name.Get<Panel>()!.Alpha, 0.01f);
    }

    [Fact]
    public void The_land_is_heard_from_near_and_not_from_high_above()
    {
        View.FocusToPosition(WorldPathManager.PlaceOfCity(Chengdu)!.Value);
        View.moveToBottom(triggerBySelf: true);
        game.Until(() => Heard().Contains("AmbientCity") && View.WidestLevel == 0 && TerrainStreamManager.Instance.IsAllBlockLoaded);
        Keep("land-near");
        Assert.Equal(Heard().Distinct(), Heard());
        View.init(WorldPathManager.PlaceOfCity(Chengdu)!.Value, 2);
        game.Until(() => Heard().Count == 0);
    }

    private static List<string> Heard()
    {
        var places = new List<WorldSoundController>();
        Scenes.FindComponent<WorldAmbience>()!.Node.CollectInChildren(places, includeInactive: true);
        return [.. places.Where(static place => place.Voice is { IsPlaying: true }).Select(static place => place.SoundName)];
    }
}
