using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>A figure that consists of several rigid models. They come from one folder and are joined here.</summary>
public abstract class Puppet
{
    private readonly string folder;

    /// <param name="name">Folder with the figure's models.</param>
    /// <param name="other">Folder that is used instead if the first one doesn't contain <paramref name="piece"/>.</param>
    /// <param name="piece">A model that every complete figure has.</param>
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
