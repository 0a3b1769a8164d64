namespace Hufu.SiegeField;

/// <summary>
/// Sets the sunlight, the sky and the mist for a siege. The sun shines from behind the player. When the scene is left, the previous light is
/// restored.
/// </summary>
public sealed class SiegeLight : Component
{
    private const float MistStart = 800;
    private const float MistEnd = 1600;

    /// <summary>How strongly <see cref="Color"/> also colors the sky and the mist, from 0 to 1.</summary>
    private const float Overcast = 0.42f;

    private static readonly WorldLight fair = new();

    private WorldLight former = fair;
    private WorldLight? shown;

    public Vector3 Sun { get; set; } = fair.Sun;

    public Color Mist { get; set; } = fair.Mist;

    /// <summary>Color of the sunlight. It depends on the weather.</summary>
    public Color Color
    {
        get;
        set
        {
            field = value;
            shown = null;
        }
    } = Color.White;

    public float Intensity
    {
        get;
        set
        {
            field = value;
            shown = null;
        }
    } = 1;

    protected override void OnWake() => former = WorldLight.Current;

    protected override void OnLateUpdate()
    {
        if (shown != null)
            return;
        var sky = Color.Lerp(Color.White, Color, Overcast);
        var front = Map.FrontOf(MySide).Z;
        WorldLight.Current = shown = fair with
        {
            ToSun = fair.ToSun * new Vector3(front, 1, front),
            Sun = Sun * new Vector3(Color.R, Color.G, Color.B) * Intensity,
            Sky = fair.Sky * new Vector3(sky.R, sky.G, sky.B) * MathF.Sqrt(Intensity),
            Mist = Mist * sky,
            MistStart = MistStart,
            MistEnd = MistEnd,
        };
    }

    protected override void OnDestroy() => WorldLight.Current = former;
}
