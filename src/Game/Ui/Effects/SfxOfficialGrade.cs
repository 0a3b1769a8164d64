using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Shows the player's promotion from one noble rank to the next.</summary>
public sealed class SfxOfficialGrade : Component
{
    public Image[] Mesh;
    public Label[] Names;

    /// <summary>The rank that the player has just reached. The effect also shows the player's previous rank, which is one lower.</summary>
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
