/*
 * Closes the generic channels over concrete payloads, so that an event hub can declare each
 * channel as a field with a bare new(). The compiler then passes the field's name, which the log
 * shows for the channel. Each class repeats the caller attribute and hands the name on, since a
 * base call without it would be given the constructor's name instead.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;

namespace Mahjong;

/// <summary>What an event carries that says all by happening.</summary>
public readonly struct Void;

/// <summary>
/// Listen finds the owner from the original response, because the lambda around it has a closure as
/// its target, not the component.
/// </summary>
public sealed class SimpleEvent([CallerMemberName] string name = "") : MahjongGameEvent<Void>(name)
{
    /// <summary>
    /// Supplies the empty payload; the inherited overload calls the listeners and logs.
    /// </summary>
    public void Invoke(Component invoker) => Invoke(default, invoker);

    /// <inheritdoc cref="MahjongGameEvent{T}.Listen"/>
    public MahjongGameEventListener<Void> Listen(Action response, Component? owner = null) =>
        Listen(_ => response(), OwnerOf(response, owner));
}

public sealed class BoolEvent([CallerMemberName] string name = "") : MahjongGameEvent<bool>(name);

public sealed class IntEvent([CallerMemberName] string name = "") : MahjongGameEvent<int>(name);

public sealed class StringEvent([CallerMemberName] string name = "") : MahjongGameEvent<string>(name);

public sealed class Vector2Event([CallerMemberName] string name = "") : MahjongGameEvent<Vector2>(name);

public sealed class TransformEvent([CallerMemberName] string name = "") : MahjongGameEvent<SceneObject>(name);

public sealed class GenericModalEvent([CallerMemberName] string name = "") : MahjongGameEvent<GenericModal>(name);

public sealed class RewardOfferGameEvent([CallerMemberName] string name = "") : MahjongGameEvent<RewardOfferInfo>(name);

public sealed class FloatVector2Event([CallerMemberName] string name = "")
    : MahjongGameEventTwoVars<float, Vector2>(name);

/// <summary>
/// The action may be null, so a response must check it before calling.
/// </summary>
public sealed class ActionBoolEvent([CallerMemberName] string name = "") : MahjongGameEventTwoVars<Action?, bool>(name);

public sealed class BoolLevelDataEvent([CallerMemberName] string name = "")
    : MahjongGameEventTwoVars<bool, LevelProgressData>(name);

public sealed class LevelRuntimeDataEvent([CallerMemberName] string name = "")
    : MahjongGameEvent<LevelRuntimeData>(name);

/// <summary>
/// A raise may carry null in place of seeds.
/// </summary>
public sealed class SeedEvent([CallerMemberName] string name = "") : MahjongGameEvent<LevelSeedDistribution?>(name);

public sealed class JourneyThemeEvent([CallerMemberName] string name = "") : MahjongGameEvent<BaseJourneyTheme>(name);
