using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Shows the step from one noble rank to the next: first the one that is left, then the one that is reached.</summary>
public sealed class SfxOfficialGrade : Component
{
    public Image[] Mesh;
    public Label[] Names;

    /// <summary>The rank that is reached.</summary>
    public int Num
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < Mesh.Length; i++)
            {
                Mesh[i].Texture = EmblemOf(value - 1 + i);
                Names[i].Text = Util.sGetRankName((uint)(value - 1 + i));
            }
        }
    }

    public static Texture? EmblemOf(int rank) => ResourceManager.getTexture($"UI_Court/Rank{rank}");
}
