using System.Text.Json;
using System.Text.Json.Serialization;
using Hufu.Game.Core;

namespace Hufu.Battle;

/// <summary>Battle data that isn't in the design tables: battlefields, and sizes and timings of figures and projectiles.</summary>
/// <param name="read">Returns the text of a resource in the folder "Battle", or null.</param>
public sealed class BattleContent(Func<string, string?> read)
{
    private static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter() },
    };

    public FigureData Figures => field ??= Read<FigureData>("Figures");

    public static BattleContent FromResources() => new(static name => ResourceManager.getResource<string>($"Battle/{name}"));

    /// <summary>Loads the battlefield of the battle scene with the given name.</summary>
    public Battlefield Field(string name) => new(Read<BattlefieldData>(name));

    private T Read<T>(string name) =>
        JsonSerializer.Deserialize<T>(read(name) ?? "null", format) ?? throw new InvalidDataException($"There is no resource Battle/{name}.");
}
