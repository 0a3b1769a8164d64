using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Duel;

/// <summary>A figure that consists of several rigid models. They come from one folder and are joined here.</summary>
public abstract class Puppet
{
    private readonly string folder;

    /// <param name="name">Folder with the models of the figure's parts.</param>
    /// <param name="other">Folder with the models of a default figure. Used if the first folder doesn't exist.</param>
    /// <param name="piece">Name of a part that every figure has. The constructor looks for this part to check whether the first folder
    /// exists.</param>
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
