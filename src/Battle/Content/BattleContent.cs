using System.Text.Json;
using System.Text.Json.Serialization;
using Hufu.Game.Core;

namespace Hufu.Battle;

/// <summary>What a fight needs besides the design tables: the fields, and the measures and times of figures and shots.</summary>
/// <param name="read">Gives the text of a resource of the folder "Battle", or null.</param>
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

    /// <summary>The field of a battle scene, by the scene's name.</summary>
    public Battlefield Field(string name) => new(Read<BattlefieldData>(name));

    private T Read<T>(string name) =>
        JsonSerializer.Deserialize<T>(read(name) ?? "null", format) ?? throw new InvalidDataException($"There is no resource Battle/{name}.");
}
