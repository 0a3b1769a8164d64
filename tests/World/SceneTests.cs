/*
 * Checks that the scene and its name panel follow the world's data, and that overlapping names are
 * resolved in the right order. The tests move nodes or the camera, step time so that names can
 * move and fade, and then read the alpha of their panels, where 1 is visible and 0 is hidden. Each
 * test shows the world itself before it uses a singleton of the scene.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.World;

namespace Hufu.World.Tests;

public sealed class SceneTests : WorldTest
{
    private const int Luoyang = 1, Xuchang = 3;

    [Fact]
    public void The_scene_follows_a_new_model_after_a_lost_connection()
    {
        WorldPreview.Show();
        var before = WorldData.Instance;
        var names = WorldNamePanel.Instance!;
        // The label is fetched before the model is replaced, so the later assert proves that the
        // existing label is updated.
        var seal = names.Node.Find("CityName2")!.Get<WorldCityNamePanelName>()!.ForceBackground;
        Assert.Equal("Force5", seal.SpriteName);

        // Forcing creates a new model object. Anything that still held the old one would miss the
        // data set next.
        WorldData.Initialize(force: true);
        WorldData.Instance.setData(new Onlineproto.sc_enter_srv { AllCityForces = new NetMsg.AllCityForcesAck { CityId = { 2 }, Force = { 6 }, Level = { 9 } } });
        WorldScene.Refresh();
        Assert.Equal("Force6", seal.SpriteName);
        // The label has to be right directly after the refresh, whereas the city's mesh is read
        // after one more frame.
        Frame.Step(0.05);
        Assert.NotSame(before, WorldData.Instance);
        Assert.Equal("City5_6", WorldManager.Instance!.Node.Find("City2")!.Get<MeshRenderer>()!.Mesh!.Name);
    }

    /// <summary>
    /// If the names of a city and a traveller overlap, the city's name stays visible, even if the traveller's name was there first.
    /// </summary>
    [Fact]
    public void The_name_of_a_traveller_makes_way_for_a_city_s()
    {
        WorldPreview.Show();
        Camera.FocusToPosition(WorldPathManager.PlaceOfCity(Xuchang)!.Value);
        Run(1);
        var names = WorldNamePanel.Instance!;
        var city = names.Node.Find($"CityName{Xuchang}")!;
        var agent = WorldFigures.Place("Character/Hero", WorldManager.Instance!.Node, "Somebody", layer: 0);
        names.InitPlayerName(agent, "Han River", force: 5);
        agent.Node.Position = city.Position;
        Run(1);
        var name = names.Node.Find("NameOfSomebody")!;
        // The name floats at an offset from its figure. Subtracting this offset below puts the
        // name, not the figure, onto the city's name.
        var height = name.Position - agent.Node.Position;
        // The overlap comes twice, so the name must hide, come back when it is 150 aside, and hide
        // again.
        foreach (var (beside, seen) in ((float, float)[])[(0, 0), (150, 1), (0, 0)])
        {
            agent.Node.Position = city.Position - height + new Vector3(beside, 0, 0);
            Run(1);
            Assert.Equal((1, seen), (city.Get<Panel>()!.Alpha, name.Get<Panel>()!.Alpha));
        }
    }

    [Fact]
    public void Of_two_cities_the_nearer_one_s_name_is_read_also_where_it_only_sinks_onto_the_other()
    {
        WorldPreview.Show();
        // The camera looks along the Z axis, so the city with the smaller Z is the nearer one.
        var cities = new[] { Xuchang, Luoyang }.OrderBy(static city => CityOf(city).Position.Z).ToArray();
        var (near, far) = (CityOf(cities[0]), CityOf(cities[1]));
        var (nearName, farName) = (NameOf(cities[0]), NameOf(cities[1]));
        far.Position = near.Position;
        // Moving the focus back step by step raises the city on the screen, until its name has
        // reached a height of 300.
        for (var below = 0; PlaceOf(nearName).Y < 300; below += 10)
        {
            Camera.FocusToPosition(near.Position - Vector3.UnitZ * below);
            Run(0.05);
        }

        AssertSeen(1, 0);
        var above = nearName.Position - near.Position;
        // The cover lies over the near name's usual place and pushes it away.
        var cover = new Node("Cover") { Position = new Vector3(PlaceOf(nearName).X, 305, 0) };
        cover.Add(new Widget { Size = new Vector2(100) });
        cover.Add<NameCover>();
        Run(2);
        // If the cover has moved the near name by some offset, the far city now gets that same
        // offset from the near one. Its name thus belongs where the near name has been pushed to.
        far.Position = nearName.Position - above;
        cover.Active = false;
        Run(2);
        // Without the cover the near name returns to its own place, and both have room.
        AssertSeen(1, 1);
        cover.Active = true;
        Run(2);
        // The near name is pushed onto the far one again and must win, although the far name was
        // there first.
        AssertSeen(1, 0);
        cover.Destroy();

        static Vector3 PlaceOf(Node name) => Camera.WorldCamera.ToInterface(name.Position);

        void AssertSeen(float ofNear, float ofFar)
        {
            Assert.Equal(ofNear, nearName.Get<Panel>()!.Alpha, 0.01f);
            Assert.Equal(ofFar, farName.Get<Panel>()!.Alpha, 0.01f);
        }
    }

    private static Node CityOf(int city) => WorldManager.Instance!.GetCity(city)!.Node;

    private static Node NameOf(int city) => WorldNamePanel.Instance!.Node.Find($"CityName{city}")!;
}
