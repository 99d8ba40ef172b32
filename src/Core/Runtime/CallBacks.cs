/*
 * Declares the delegate shapes that callers and callees share, in groups by result: nothing, bool,
 * object or a result type named by the caller. Type parameters are contravariant for arguments and
 * covariant for results, so a delegate on a base type can stand in for one on a derived type.
 */
namespace TamselCore;

/// <summary>A listener of <see cref="QVEvent"/>.</summary>
public delegate void EventCallBack(object[] args);

/// <summary>
/// Has the signature of Action but is a type of its own, so a CallBack variable cannot be passed to
/// QVEvent.Hear without wrapping it.
/// </summary>
public delegate void CallBack();

/// <summary>
/// Variance holds for reference types: a CallBack&lt;object&gt; serves as a CallBack&lt;string&gt;,
/// but not as a CallBack&lt;int&gt;.
/// </summary>
public delegate void CallBack<in T>(T arg);

public delegate void CallBack<in T, in T1>(T arg, T1 arg1);

public delegate void CallBack<in T, in T1, in T2>(T arg, T1 arg1, T2 arg2);

public delegate void CallBack<in T, in T1, in T2, in T3>(T arg, T1 arg1, T2 arg2, T3 arg3);

public delegate void CallBack<in T, in T1, in T2, in T3, in T4>(T arg, T1 arg1, T2 arg2, T3 arg3, T4 arg4);

public delegate void CallBack<in T, in T1, in T2, in T3, in T4, in T5>(T arg, T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5);

public delegate bool CallbackBool();

public delegate bool CallbackBool<in T>(T arg);

public delegate bool CallbackBool<in T, in T1>(T arg, T1 arg1);

public delegate object? CallbackObj();

public delegate object? CallbackObj<in T>(T arg);

public delegate object? CallbackObj<in T, in T1>(T arg, T1 arg1);

public delegate R RCallback<out R>();

public delegate R RCallback<out R, in T>(T arg);

public delegate R RCallback<out R, in T, in T1, in T2, in T3, in T4, in T5>(T arg, T1 arg1, T2 arg2, T3 arg3, T4 arg4, T5 arg5);

public delegate TOut CallbackOut<out TOut>();

public delegate TOut CallbackOut<out TOut, in T>(T arg);

public delegate TOut CallbackOut<out TOut, in T, in T1>(T arg, T1 arg1);

public delegate TOut CallbackOut<out TOut, in T, in T1, in T2>(T arg, T1 arg1, T2 arg2);

public delegate TOut CallbackOut<out TOut, in T, in T1, in T2, in T3>(T arg, T1 arg1, T2 arg2, T3 arg3);
