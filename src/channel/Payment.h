#pragma once

// A purchase for real money goes over three: the game server gives it a number, the channel's
// SDK takes the money and tells the server, and the client asks the server for the result.
namespace Payment {

void start(int rechargeId);
// The phone's side says that a payment has come to its end; on iOS alone.
void ended();

}  // namespace Payment
