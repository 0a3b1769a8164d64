/*
 * Checks the scenery of the world map: lit ways, ferries, music, ambient sounds, city names and
 * the marks above them. The tests move either the player's figure or the camera, wait until the
 * land around it has loaded, and then inspect scene nodes, meshes and playing voices. Keep is
 * called at the moments worth a look, so the view has to be settled before it. One test plays the
 * server's part and pushes the messages of an event itself.
 */
using System.Numerics;
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Teams;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.World;

/// <summary>Tests how the world's landscape looks and sounds.</summary>
public sealed class LandTests : WorldJourney
{
    private const int Luoyang = 1, Chengdu = 5, Changsha = 11;

    private static WorldCameraController View => WorldCameraController.Instance!;

    /// <summary>
    /// Ribbons with "Team" in their name show the ways of teams and don't count; only the player's
    /// own way does.
    /// </summary>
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
        // Speed is changed along the way: fast to reach the water, slow while the boat and the
        // river are examined, and very fast for the rest.
        Avatar.SetAgentSpeed(150);
        game.Until(() => agent.WaterModel!.Active);
        Avatar.SetAgentSpeed(12);
        PlayedGame.Step(45);
        Keep("land-ferry");
        Assert.Contains("AmbientRiver", Heard());

        Avatar.SetAgentSpeed(300);
        // The message on arrival marks the end of the ride, after which the way must no longer be
        // lit.
        game.Await(Popup);
        Assert.False(IsAWayLit);
        game.Until(() => MusicPlayer.Main.Current == "BgmWorldSouthEast");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_way_of_a_team_leaves_the_road_for_the_point_where_it_gathers(bool isOwn)
    {
        var point = WorldResourceManager.Instance!.GetWorldResource(isOwn).First().Value;
        TapOnMap(point.Node);
        Tap(isOwn ? game.Await<PlayerResourceUI>(PAGE_PLAYER_RESOURCE).ExploitButton : game.Await<ForceResourceUI>(PAGE_FORCE_RESOURCE).ExploitButton);
        Send(0);
        // The page may still be open after the team was sent, and would cover the map.
        if (IsUp(isOwn ? PAGE_PLAYER_RESOURCE : PAGE_FORCE_RESOURCE))
            PlayedGame.Escape();
        View.FocusToPosition(point.Node.Position);
        // One step lets the camera's move take effect. Otherwise the wait below could end at once,
        // with the land of the old view.
        PlayedGame.Step(1);
        game.Until(() => TerrainStreamManager.Instance.IsAllBlockLoaded);
        var ribbon = WorldRoad.Instance!.Node.Find("RoadDispatchTeam0")!.Get<MeshRenderer>()!.Mesh!;
        // At least one corner of the ribbon must lie within 1 unit of the point, so the way
        // reaches it and doesn't stop at the road.
        Assert.Contains(ribbon.Positions, corner => Vector3.Distance(corner, point.Node.Position) < 1);
        Keep(isOwn ? "land-spur" : "land-spur-faction");
    }

    [Fact]
    public void The_name_of_a_city_at_the_upper_edge_comes_out_below_the_buttons()
    {
        var name = WorldNamePanel.Instance!.Node.Find($"CityName{Luoyang}")!;
        // Looks at a place 200 units short of the city and 70 to its side, which moves the name to
        // the upper edge of the screen.
        View.FocusToPosition(WorldPathManager.PlaceOfCity(Luoyang)!.Value - new Vector3(70, 0, 200));
        game.Settle();
        Keep("land-upper-edge");
        Assert.Equal(1, name.Get<Panel>()!.Alpha, 0.01f);
    }

    /// <summary>
    /// The local servers don't have the event in which countries race to take certain cities, so the test sends the event's messages itself.
    /// </summary>
    [Fact]
    public void The_city_that_his_country_is_to_take_next_bears_the_stage_until_the_race_is_over()
    {
        const uint Race = 900, Seconds = 15;
        var now = (uint)Util.UnixNow;
        // The race began a second ago and lasts 15 more, long enough for the checks and short
        // enough to see it end.
        var time = new NewActivityUserSimpleData { Id = Race, Starttime = now - 1, Endtime = now + Seconds, Endatime = now + Seconds };
        // Double braces insert values, single ones belong to the JSON. In stage 1 Changsha is
        // still a target, but of the enemy, so the mark must follow the player's own country to
        // Luoyang.
        var stages = $$"""
            {"stages": [
                {"stage": 0, "target": [{"force": {{Player.ForceId}}, "cityid": {{Changsha}}}]},
                {"stage": 1, "target": [{"force": {{Enemy}}, "cityid": {{Changsha}}}, {"force": {{Player.ForceId}}, "cityid": {{Luoyang}}}]}]}
            """;
        var rules = new NewActivityCfgAck { Ncfg = new() { Id = Race, Type = NewActivityType.OldMen, Cfgjsonstr = stages } };
        // The rules travel as JSON text in bytes; ToString of a protobuf message yields that JSON.
        Push(MessageId.NewActivityCfgReq, new NewActivityCfgAckCompress { Cps = { ByteString.CopyFromUtf8(rules.ToString()) } });
        Push(MessageId.NewActivityUserDataReq, new NewActivityUserDataAck { Datas = { time } });
        var first = Mark(Changsha);
        var second = Mark(Luoyang);
        foreach (var stage in (int[])[0, 1])
        {
            var state = $$"""{"nowstage": {{stage}}}""";
            Push(MessageId.NewActivityUserDetailReq, new NewActivityUserDetailAck { Details = { new NewActivityUserDetail { Data = time, Datajsonstr = state } } });
            // Stage 0 marks Changsha alone, stage 1 Luoyang alone.
            Assert.Equal((stage == 0, stage == 1), (first.Active, second.Active));
        }

        View.FocusToPosition(WorldPathManager.PlaceOfCity(Luoyang)!.Value);
        game.Until(() => TerrainStreamManager.Instance.IsAllBlockLoaded);
        Keep("land-siege-stage");
        var opened = new List<EventArgs>();
        MenuManager.Instance.registerEvent(Const.UIEvents.EVENT_ACTIVITY_OPEN_SIEGE, opened.Add);
        // Converts the mark's place in the world into the coordinates that Tap expects, after the
        // camera has come to rest on the city.
        var seen = Camera.Main!.ToInterface(second.Position);
        PlayedGame.Tap(seen.X, seen.Y);
        // Works with a second opened.Add because delegates with the same target and method are
        // equal.
        MenuManager.Instance.unregisteEvent(Const.UIEvents.EVENT_ACTIVITY_OPEN_SIEGE, opened.Add);
        Assert.Equal((int)Race, ((Const.ActivitySiegeOpen)opened.Single()).Id);
        game.Until(() => !second.Active);
        // Shows that the mark vanished because the time was up and not before.
        Assert.True(Util.UnixNow > time.Endatime);

        void Push(MessageId type, IMessage body) => Arrange(ruler => ruler.Push(type, body));

        static Node Mark(int city) => WorldNamePanel.Instance!.Node.Find($"CityName{city}")!.Get<WorldCityNamePanelName>()!.SiegeActStage.Node;
    }

    [Fact]
    public void The_land_is_heard_from_near_and_not_from_high_above()
    {
        View.FocusToPosition(WorldPathManager.PlaceOfCity(Chengdu)!.Value);
        View.moveToBottom(triggerBySelf: true);
        game.Until(() => Heard().Contains("AmbientCity") && View.WidestLevel == 0 && TerrainStreamManager.Instance.IsAllBlockLoaded);
        Keep("land-near");
        // Equal to its own distinct list only if no sound plays twice at the same time.
        Assert.Equal(Heard().Distinct(), Heard());
        View.init(WorldPathManager.PlaceOfCity(Chengdu)!.Value, 2);
        game.Until(() => Heard().Count == 0);
    }

    private static List<string> Heard()
    {
        // Inactive places are searched too, so a voice that goes on playing after its place was
        // switched off would be noticed. Places without a voice are left out.
        var places = Scenes.FindComponent<WorldAmbience>()!.Node.AllBelow<WorldSoundController>(includeInactive: true);
        return [.. places.Where(static place => place.Voice is { IsPlaying: true }).Select(static place => place.SoundName)];
    }
}
