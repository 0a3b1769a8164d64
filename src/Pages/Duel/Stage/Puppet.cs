using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>A figure made of rigid models, which are stored in one folder and joined here.</summary>
public abstract class Puppet
{
    private readonly string folder;

    /// <param name="other">The folder to use if the piece is missing.</param>
    /// <param name="piece">A piece that every complete figure has.</param>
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
