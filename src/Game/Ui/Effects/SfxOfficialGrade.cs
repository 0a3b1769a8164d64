using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Shows the step from one official rank to the next with two signs of a sheet, which has two in a row.</summary>
public sealed class SfxOfficialGrade : Component
{
    private const int Ranks = 10;

    public Image[] Mesh;

    /// <summary>The rank; set before the effect is shown.</summary>
    public int Num { get; set; }

    public static void SetOffset(int num, Image mesh) =>
        mesh.Uv = new Rect(num % 2 == 0 ? 0.5f : 0, 1 - 0.1f * (num + num % 2), 0.5f, 0.2f);

    protected override void OnWake()
    {
        Num = Ranks - Num;
        SetOffset(Num + 1, Mesh[0]);
        SetOffset(Num, Mesh[1]);
    }
}
