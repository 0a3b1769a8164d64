using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>A figure of rigid pieces that lie in one folder of models and are joined here.</summary>
public abstract class Puppet
{
    private readonly string folder;

    /// <param name="piece">Any piece that it must have; without it the other figure stands in.</param>
    protected Puppet(string name, string other, string piece) =>
        folder = Const.ResourcePath.MODEL + (ResourceManager.getResource<Model>($"{Const.ResourcePath.MODEL}{name}/{piece}") == null ? other : name) + "/";

    protected static Quaternion Turned(float down, float right = 0, float left = 0) => Turns.FromDegrees(new Vector3(down, right, left));

    protected Node Join(string piece, Node parent, Vector3 joint = default)
    {
        var node = ResourceManager.getResource<Model>(folder + piece)!.Place(parent);
        node.LocalPosition = joint;
        return node;
    }
}
