using Hufu.Engine;
using Hufu.Game.World;

namespace Hufu.World.Tests;

public sealed class SceneTests : WorldTest
{
    [Fact]
    public void The_scene_follows_a_new_model_after_a_lost_connection()
    {
        WorldPreview.Show();
        var before = WorldData.Instance;
        var names = WorldNamePanel.Instance!;
        var seal = names.Node.Find("CityName2")!.Get<WorldCityNamePanelName>()!.ForceBackground;
        Assert.Equal("Force5", seal.SpriteName);

        WorldData.Initialize(force: true);
        WorldData.Instance.setData(new Onlineproto.sc_enter_srv { AllCityForces = new NetMsg.AllCityForcesAck { CityId = { 2 }, Force = { 6 }, Level = { 9 } } });
        WorldScene.Refresh();
        Assert.Equal("Force6", seal.SpriteName);
        Frame.Step(0.05);
        Assert.NotSame(before, WorldData.Instance);
        Assert.Equal("City5_6", WorldManager.Instance!.Node.Find("City2")!.Get<MeshRenderer>()!.Mesh!.Name);
    }
}
