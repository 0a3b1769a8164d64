using System.Numerics;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Debug;

/// <summary>Creates objects for harnesses that run in an empty scene.</summary>
internal static class HarnessStage
{
    public static Camera AddCamera(Vector3 place, Vector3 target) =>
        new Node("Camera") { LocalPosition = place, LocalRotation = Turns.Towards(target - place) }
            .Add(new Camera { IsMain = true, Far = 2000, Near = 0.1f, Background = Color.Parse("1A2428") });

    /// <summary>Adds an animated rider to the node. Use the returned component to play the rider's animations.</summary>
    public static VertexAnim AddHorseman(Node node)
    {
        var look = Material.Solid.Copy();
        look.MainTexture = ResourceManager.getTexture("BattleSfx/HorsemanColors");
        node.Add(new MeshRenderer { Material = look, CastsShadow = false });
        node.Add(new VertexAnimMesh { AnimData = "BattleSfx/HorsemanMesh" });
        return node.Add(new VertexAnim { AnimListData = "BattleSfx/HorsemanClips", FPS = 24 });
    }
}
