using Engine;

namespace Phone;

/// <summary>The games that the publisher's server knows: each has a key that is part of its address, and another one
/// with which it signs.</summary>
[AssetPath("phone/publisher.json")]
internal sealed class PublisherKeys
{
    public List<Pair> Keys { get; init; } = [];

    internal sealed class Pair
    {
        /// <summary>What developers call it.</summary>
        public required string Name { get; init; }

        public required string ApiKey { get; init; }
        public required string HmacKey { get; init; }
    }
}
