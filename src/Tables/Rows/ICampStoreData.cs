namespace Hufu.Tables;

/// <summary>A level of a camp house that yields something and keeps it until it is fetched.</summary>
public interface ICampStoreData : ICampLevelData
{
    float OutputPerHour { get; }

    /// <summary>After so many hours the store is full.</summary>
    float OutputHourLimit { get; }
}
