using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// Animates a figure on the world map. Such a figure can consist of several people. The ground below the player's own figure glows.
/// </summary>
public sealed class WorldAgentSpritesAnimation : Component
{
    private static readonly Mesh shade = Puff.Make(new Color(0.06f, 0.07f, 0.11f, 0.42f), 0.2f, (default, 1, 1));
    private static readonly Mesh glow = Puff.Make(new Color(1, 0.82f, 0.3f, 0.7f), 0.55f, (default, 1.15f, 1.15f));

    public IReadOnlyList<ClipPlayer> Characters { get; init; } = [];

    /// <summary>The soft shadow or the glow below the figure. This is a picture, because real shadows would be slower.</summary>
    public required MeshRenderer Ground { get; init; }

    public bool IsPlayer { get; private set; }

    public void Play(string name)
    {
        for (var i = 0; i < Characters.Count; i++)
            Characters[i].Play(name);
    }

    public void Stop()
    {
        for (var i = 0; i < Characters.Count; i++)
            Characters[i].Stop();
    }

    public void SetIsPlayer(bool value)
    {
        IsPlayer = value;
        Ground.Mesh = value ? glow : shade;
    }

    protected override void OnWake() => SetIsPlayer(IsPlayer);
}
